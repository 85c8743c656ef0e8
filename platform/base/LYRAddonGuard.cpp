#include "LYRAddonGuard.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "LYRTempPath.h"

namespace fs = std::filesystem;

namespace {

// What NoteCrash writes, and into which file. An empty noteText: no add-on is being loaded.
char notePath[PATH_MAX];
char noteText[PATH_MAX + 32];

std::string GetNote(const std::string& library) {
  char folder[PATH_MAX];
  if (!LYRMakeTempFolder(folder)) return "";
  return std::string(folder) + "/left-out-" + fs::path(library).filename().string();
}

// Path and date: an add-on that was built anew has another description than the note, and is tried again.
std::string Describe(const std::string& library) {
  std::error_code error;
  const auto date = fs::last_write_time(library, error);
  return library + "\n" + std::to_string(error ? 0 : date.time_since_epoch().count());
}

}  // namespace

LYRAddonGuard::LYRAddonGuard(const std::string& libraryPath) {
  const std::string path = GetNote(libraryPath), text = Describe(libraryPath);
  if (path.empty() || path.size() >= sizeof notePath || text.size() >= sizeof noteText) return;
  strcpy(notePath, path.c_str());
  strcpy(noteText, text.c_str());
}

LYRAddonGuard::~LYRAddonGuard() { *noteText = 0; }

bool LYRAddonGuard::IsLeftOut(const std::string& libraryPath) {
  std::ifstream note(GetNote(libraryPath), std::ios::binary);
  return std::string(std::istreambuf_iterator<char>(note), {}) == Describe(libraryPath);
}

void LYRAddonGuard::Forget(const std::string& libraryPath) { unlink(GetNote(libraryPath).c_str()); }

void LYRAddonGuard::NoteCrash() {
  if (!*noteText) return;
  const int file = open(notePath, O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW | O_CLOEXEC, 0600);
  if (file < 0) return;
  if (write(file, noteText, strlen(noteText)) < 0) unlink(notePath);
  close(file);
}
