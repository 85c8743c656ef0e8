// Starts the real program with an environment and a command line, in a home folder of its own.
#pragma once

#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <sstream>
#include <string>
#include <thread>
#include <vector>

#include "BuildPaths.h"
#include "PrivateHome.h"

// An ordinary end leaves the exit status, 0 to 255, so the ranges cannot be confused: a program
// ended by signal 11 gives 1011. The -1 stays when no process could be started.
struct ProgramResult {
  int code = -1;  // 1000 + the signal that ended it; 2000: it had to be stopped
  std::string out, err;
};

// One folder serves as home, temporary folder and working directory of the program. Starts from
// the same object share their settings, but each empties `out` and `err`, so a result has to be
// read before the next start.
class ProgramHome {
 public:
  ProgramResult Run(const std::vector<std::string>& words, const std::vector<std::string>& variables = {},
                    int seconds = 60) const {
    return Wait(Start(words, variables), seconds);
  }

  // Answers the process, 0: it could not start. `input` becomes its standard input; -1: it keeps ours. The program gets only the
  // variables below and these: "NAME=value" sets one, "NAME" removes it.
  pid_t Start(const std::vector<std::string>& words, const std::vector<std::string>& variables = {}, int input = -1) const {
    std::vector<std::string> environment = {"HOME=" + folder.path,
                                            "LYRTemp=" + folder.path + "/temp",
                                            "LC_ALL=C.UTF-8",
                                            "TMPDIR=" + folder.path,
                                            "PATH=/usr/bin:/bin",
                                            "QT_QPA_PLATFORM=offscreen",
                                            "XDG_RUNTIME_DIR=" + folder.path};
    for (const std::string& variable : variables) {
      const std::string name = variable.substr(0, variable.find('='));
      // Comparing with the equals sign included keeps names that only begin alike. Removing first
      // also means that a later entry for the same name replaces an earlier one.
      std::erase_if(environment, [&](const std::string& other) { return other.starts_with(name + "="); });
      if (name != variable) environment.push_back(variable);
    }
    std::vector<std::string> command = {DRAVO_BINARY_DIR "/bin/Dravo"};
    command.insert(command.end(), words.begin(), words.end());

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addchdir_np(&files, folder.path.c_str());  // a document may be saved under a bare name
    if (input >= 0) posix_spawn_file_actions_adddup2(&files, input, 0);
    posix_spawn_file_actions_addopen(&files, 1, (folder.path + "/out").c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    posix_spawn_file_actions_addopen(&files, 2, (folder.path + "/err").c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    pid_t process = 0;
    // posix_spawn returns the error number itself, 0 for success. The pointer arrays live until
    // the call is over, and they point into `command` and `environment`, which must not change
    // before that.
    const int failure =
        posix_spawn(&process, command[0].c_str(), &files, nullptr, Pointers(command).data(), Pointers(environment).data());
    posix_spawn_file_actions_destroy(&files);
    return failure ? 0 : process;
  }

  ProgramResult Wait(pid_t process, int seconds) const {
    ProgramResult result;
    // Without a process there is nothing to wait for, and waitpid would take 0 to mean any child
    // of the process group.
    if (process) result.code = WaitFor(process, seconds);
    result.out = folder.Read("out");
    result.err = WithoutRemarksOfThePlatform(folder.Read("err"));
    return result;
  }

  TestFolder folder;

 private:
  // The strings must stay alive and unchanged while the pointers are in use. The null at the end
  // marks where the list stops, as posix_spawn requires.
  static std::vector<char*> Pointers(std::vector<std::string>& texts) {
    std::vector<char*> pointers;
    for (std::string& text : texts) pointers.push_back(text.data());
    pointers.push_back(nullptr);
    return pointers;
  }

  // Leaves out single lines and ends each kept one with a line break, so tests can expect an empty
  // text when nothing else was written.
  static std::string WithoutRemarksOfThePlatform(const std::string& text) {
    std::istringstream lines(text);
    std::string rest;
    for (std::string line; std::getline(lines, line);)
      if (!line.starts_with("This plugin does not support ")) rest += line + "\n";
    return rest;
  }

  // Asks every 20 milliseconds, since waitpid has no time limit of its own. After the kill a
  // second waitpid collects the process, which would otherwise remain as a zombie.
  static int WaitFor(pid_t process, int seconds) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
    int status = 0;
    while (waitpid(process, &status, WNOHANG) == 0) {
      if (std::chrono::steady_clock::now() > end) {
        kill(process, SIGKILL);
        waitpid(process, &status, 0);
        return 2000;
      }
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    return WIFEXITED(status) ? WEXITSTATUS(status) : 1000 + WTERMSIG(status);
  }
};
