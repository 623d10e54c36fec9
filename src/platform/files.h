#pragma once

#include <filesystem>
#include <string_view>

/// Replaces a file atomically: if the game is killed or the disk is full, the old content remains. Creates the folder
/// if necessary. Throws std::system_error. If `backup` is given, the old file is renamed to it; a kill at the wrong
/// moment can then leave only that file.
void ReplaceFile(const std::filesystem::path& path, std::string_view content, const std::filesystem::path& backup = {});

/// Locks a folder for this program until it ends. Returns false if another running program holds the lock. Each attempt
/// changes the folder's `lock` file, which the holder can watch. If the file system does not support locks, this logs a
/// warning and returns true.
bool LockFolder(const std::filesystem::path& folder);
