#pragma once

#include <cstdlib>
#include <filesystem>

/// A folder of its own for a test, gone with it.
struct TemporaryFolder {
    TemporaryFolder()
    {
        std::string name = std::filesystem::temp_directory_path() / "korvane-XXXXXX";
        path = mkdtemp(name.data());
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    std::filesystem::path path;
};
