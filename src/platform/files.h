#pragma once

#include <filesystem>
#include <string_view>

/// Writes a file whole or not at all: should the game be killed or the disk be full, the old content is still there.
/// Makes the folder when it is missing. Throws std::system_error. With `former`, the old file goes there; a kill at the
/// wrong moment then leaves that one alone.
void ReplaceFile(const std::filesystem::path& path, std::string_view content, const std::filesystem::path& former = {});

/// Keeps a folder for this program until it ends, in whatever way. False when another one has it, and is not just
/// ending; whoever watches the folder's file `lock` sees each call. A disk that can't do that keeps nobody out, and the
/// log says so.
bool TakeFolder(const std::filesystem::path& folder);
