#include "Confined.h"

#include <fcntl.h>
#include <linux/landlock.h>
#include <sys/prctl.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <cerrno>
#include <cstdint>
#include <filesystem>

#include "PrivateHome.h"

namespace {

constexpr uint64_t kChanges = LANDLOCK_ACCESS_FS_WRITE_FILE | LANDLOCK_ACCESS_FS_REMOVE_DIR | LANDLOCK_ACCESS_FS_REMOVE_FILE |
                              LANDLOCK_ACCESS_FS_MAKE_CHAR | LANDLOCK_ACCESS_FS_MAKE_DIR | LANDLOCK_ACCESS_FS_MAKE_REG |
                              LANDLOCK_ACCESS_FS_MAKE_SOCK | LANDLOCK_ACCESS_FS_MAKE_FIFO | LANDLOCK_ACCESS_FS_MAKE_BLOCK |
                              LANDLOCK_ACCESS_FS_MAKE_SYM | LANDLOCK_ACCESS_FS_REFER;

bool Allow(int rules, const std::filesystem::path& folder) {
  landlock_path_beneath_attr rule{kChanges, open(folder.c_str(), O_PATH | O_CLOEXEC)};
  const bool done = rule.parent_fd >= 0 && !syscall(SYS_landlock_add_rule, rules, LANDLOCK_RULE_PATH_BENEATH, &rule, 0);
  close(rule.parent_fd);
  return done;
}

// A process that is confined to a folder cannot delete the folder itself. A child, forked before, does it when this process ends.
void DeleteAtTheEnd(const std::filesystem::path& folder) {
  int alive[2];
  if (pipe2(alive, O_CLOEXEC)) return;
  if (fork()) {
    close(alive[0]);  // the other end closes with this process
    return;
  }
  setsid();
  for (const int end : {0, 1, 2, alive[1]}) close(end);  // or who reads the output of the tests would wait for this child
  char none;
  while (read(alive[0], &none, 1) < 0 && errno == EINTR) continue;
  std::error_code ignored;
  std::filesystem::remove_all(folder, ignored);
  _exit(0);
}

bool Confine() {
  static const TestFolder folder;  // the folders of all tests lie in it from now on
  DeleteAtTheEnd(folder.path);
  setenv("TMPDIR", folder.path.c_str(), 1);
  landlock_ruleset_attr changes{};
  changes.handled_access_fs = kChanges;
  const int rules = int(syscall(SYS_landlock_create_ruleset, &changes, sizeof changes, 0));
  if (rules < 0) return false;  // a kernel that cannot do it
  const bool done = Allow(rules, folder.path) && Allow(rules, "/dev") && !prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) &&
                    !syscall(SYS_landlock_restrict_self, rules, 0);
  close(rules);
  return done;
}

const bool confined = Confine();  // before the first test

}  // namespace

bool IsConfined() { return confined; }
