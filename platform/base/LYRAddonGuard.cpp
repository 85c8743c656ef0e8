#include "LYRAddonGuard.h"

#include <signal.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "LYRFiles.h"

namespace fs = std::filesystem;

namespace {

constexpr char kLoading[] = "loading-", kLeftOut[] = "left-out-";

// The same text only for the same file: one that was built anew is tried again.
std::string Describe(const std::string& library) {
  std::error_code error;
  const auto date = fs::last_write_time(library, error);
  return library + "\n" + std::to_string(error ? 0 : date.time_since_epoch().count());
}

std::string Read(const fs::path& file) {
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

fs::path GetNote(const std::string& folder, const std::string& library) {
  return fs::path(folder) / (kLeftOut + fs::path(library).filename().string());
}

}  // namespace

// What a program was loading when it ended stays out.
LYRAddonGuard::LYRAddonGuard() {
  LYRUnicodeString own;
  if (FAILED(LYRGetTempDirectory(own))) return;
  _folder = own.ConvertToChar();
  std::error_code error;
  for (const fs::directory_entry& entry : fs::directory_iterator(_folder, error)) {
    const std::string name = entry.path().filename().string();
    if (!name.starts_with(kLoading)) continue;
    const pid_t process = atoi(name.c_str() + sizeof kLoading - 1);
    if (process > 0 && kill(process, 0) == 0) continue;  // it is still at it
    const std::string loaded = Read(entry.path());
    fs::rename(entry.path(), GetNote(_folder, loaded.substr(0, loaded.find('\n'))), error);
  }
}

bool LYRAddonGuard::IsLeftOut(const std::string& library) const {
  return !_folder.empty() && Read(GetNote(_folder, library)) == Describe(library);
}

void LYRAddonGuard::Begin(const std::string& library) const {
  if (!_folder.empty()) std::ofstream(_folder + "/" + kLoading + std::to_string(getpid())) << Describe(library);
}

void LYRAddonGuard::End() const {
  if (!_folder.empty()) unlink((_folder + "/" + kLoading + std::to_string(getpid())).c_str());
}
