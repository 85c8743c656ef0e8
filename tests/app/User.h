// Somebody who uses the real program with mouse and keys, and sees what shows. User sends orders to an add-on in the program,
// library/TestUser.cpp. An order that is not possible yet is repeated for ten seconds; then the test fails.
#pragma once

#include <gtest/gtest.h>
#include <poll.h>
#include <sys/socket.h>

#include <utility>

#include "Program.h"

class User {
 public:
  explicit User(const ProgramHome& home, const std::vector<std::string>& variables = {}, std::vector<std::string> words = {})
      : _home(home) {
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends)) abort();
    _line = ends[0];
    words.insert(words.begin(), {"-ZazEdods", "-e", "TestUser"});
    _process = home.Start(words, variables, ends[1]);
    close(ends[1]);
  }
  ~User() {
    if (_process) End(SIGKILL);
    close(_line);
  }

  // Clicks the menu, the entry of the open menu, the button or the row of a list that shows this name.
  void Click(const std::string& name) { Do("click\t" + name); }
  void Click(const std::string& menu, const std::string& entry) { Click(menu), Click(entry); }
  void OpenMenu(const std::string& name) { Do("menu\t" + name); }  // clicks it with the right button
  // Clicks in the view of the current document, at x and y per cent of its width and height. how: "Ctrl" or "double"
  void Point(int x, int y, const std::string& how = "") {
    Do("point\t" + std::to_string(x) + "\t" + std::to_string(y) + "\t" + how);
  }
  // Clicks in the web page that shows, at pixel x, y, with the "left" or "right" button. A page that has just loaded may miss it,
  // so the click is repeated until `leadsTo` can be clicked.
  void ClickInPage(int x, int y, const std::string& button, const std::string& leadsTo) {
    const std::string order = "page\t" + std::to_string(x) + "\t" + std::to_string(y) + "\t" + button;
    for (int i = 0; i < 20 && _process && (", " + Names()).find(", " + leadsTo + ", ") == std::string::npos; ++i) {
      Ask(order);
      std::this_thread::sleep_for(std::chrono::milliseconds(500));
    }
  }
  void EndPage() { Do("endpage"); }  // kills the process of the web page that shows
  void DropFile(const std::string& path) { Do("drop\t" + path); }
  void Carry(const std::string& button, int x, int y) {  // from a toolbar into the view
    Do("carry\t" + button + "\t" + std::to_string(x) + "\t" + std::to_string(y));
  }
  void Carry(const std::string& button, const std::string& onto) { Do("carry\t" + button + "\t" + onto); }  // onto another button
  void Drag(int fromX, int fromY, int toX, int toY) {  // in the view, in per cent
    std::string order = "drag";
    for (const int number : {fromX, fromY, toX, toY}) order += "\t" + std::to_string(number);
    Do(order);
  }
  void Key(const std::string& keys) { Do("key\t" + keys); }
  void Type(const std::string& text) { Do("type\t" + text); }  // in place of what the field holds

  // From now on, all questions are answered by their first, second or third button: 1, 2 or 3.
  void Answer(int button) { Do("answer\t" + std::to_string(button)); }

  std::string Names() { return Ask("names").second; }  // of all that can be clicked now
  // Faults in menus and bars: entries without a text, buttons with neither text nor picture, pictures without a name or help,
  // bars without a name, and commands that no add-on brings. Empty: none.
  std::string Blanks() { return Ask("blanks").second; }
  std::string BoxTexts() { return Ask("boxes").second; }  // labels, buttons, columns and choices of the open boxes
  std::string Status() { return Ask("status").second; }   // what the line at the foot of the main window says
  // Of all windows: boxes, the main window, documents in the order of opening.
  std::string Titles() { return Ask("titles").second; }
  std::string TitlesWith(const std::string& part) {  // waits until a title contains `part`, for 20 seconds at most
    for (int i = 0; i < 400 && Titles().find(part) == std::string::npos; ++i)
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return Titles();
  }
  std::string Scene() { return Ask("scene").second; }  // fingerprint of all that shows, but for pictures
  // Fingerprint of the current document's picture, once it stands still.
  std::string View() {
    std::string now;
    for (int same = 0; same < 8;) {
      std::this_thread::sleep_for(std::chrono::milliseconds(60));
      const std::string before = std::exchange(now, Ask("view").second);
      same = now == before ? same + 1 : 0;
    }
    return now;
  }

  bool LogOut() { return Ask("logout").second == "agrees"; }  // whether the program lets the desktop end the session

  // Does the deed that Roam of library/Reach.h chooses by this number, and says which.
  std::string Roam(unsigned number) { return Ask("roam\t" + std::to_string(number)).second; }
  bool IsThere() const { return _process; }  // false: an order has found that the program ended, or Wait was called

  void Signal(int signal) {
    if (_process) kill(_process, signal);
  }
  // Waits for the end of the program.
  ProgramResult Wait() { return _home.Wait(std::exchange(_process, 0), 30); }

 private:
  void Do(const std::string& order) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (_process && !Ask(order).first) {
      if (std::chrono::steady_clock::now() > end) {
        ADD_FAILURE() << order << "\nis not possible. There are: " << Names();
        return End(SIGKILL);
      }
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
  }

  // Answers whether the order was possible, and what was seen. The program may end while it obeys: Wait tells how.
  std::pair<bool, std::string> Ask(const std::string& order) {
    const std::string sent = order + "\n";
    std::string answer;
    if (!_process || send(_line, sent.data(), sent.size(), MSG_NOSIGNAL) < 0) {
      if (_process) ADD_FAILURE() << order << "\nThe program has ended.\n" << Wait().err;
      return {false, ""};
    }
    for (char byte = 0; byte != '\n'; answer += byte) {
      pollfd ready{_line, POLLIN, 0};
      if (poll(&ready, 1, 30000) <= 0) {
        ADD_FAILURE() << order << "\nThe program hangs.";
        End(SIGABRT);
      }
      if (!_process || read(_line, &byte, 1) != 1) return {true, ""};
    }
    return {answer.starts_with("yes"), answer.substr(4, answer.size() - 5)};
  }

  void End(int signal) {
    kill(_process, signal);
    Wait();
  }

  const ProgramHome& _home;
  int _line;
  pid_t _process;
};
