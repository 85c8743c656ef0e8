/*
 * Times what users do. StartEvent puts a JSON object and a timer into a process-wide table, the
 * middle functions change that entry, and EndEvent takes it out and appends it as one line to the
 * statistics file. An event that nobody ends is therefore never written. Event numbers come from
 * one counter that the categories share, so a number is unique in the process.
 */
#include "LYRStatistics.h"

#include <QDateTime>
#include <QElapsedTimer>
#include <QJsonDocument>
#include <QJsonObject>
#include <unordered_map>

#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRQtText.h"

namespace {

struct OpenEvent {
  QJsonObject line;
  QElapsedTimer running;  // invalid while suspended
  qint64 milliseconds = 0;

  // Stopping twice adds nothing, as the timer is invalid after the first time. Run 300 ms, Stop,
  // pause, Resume, run 200 ms, Stop: milliseconds is 500.
  void Stop() {
    if (running.isValid()) milliseconds += running.elapsed();
    running.invalidate();
  }
};
struct StatisticsState {
  std::unordered_map<LYRString, std::unique_ptr<LYRStatisticsCategory>> categories;
  std::unordered_map<int, OpenEvent> open;
  int nextEvent = 0;
};
StatisticsState& State() {
  // Never deleted, so that code which runs while the process ends can still use it.
  static auto* const state = new StatisticsState;
  return *state;
}

OpenEvent* Find(int event) {
  const auto found = State().open.find(event);
  return found == State().open.end() ? nullptr : &found->second;
}

}  // namespace

LYRStatisticsCategory* LYRStatisticsCategory::Get(const char* name) {
  const char* file = LYRGetEnv("LYRStatistics");
  if (!file || !*file) return nullptr;
  std::unique_ptr<LYRStatisticsCategory>& category = State().categories[name];
  if (!category) category.reset(new LYRStatisticsCategory(name));
  return category.get();
}

int LYRStatisticsCategory::StartEvent(const char* type, const LYRUnicodeString& value) {
  const int event = State().nextEvent++;
  OpenEvent& opened = State().open[event];
  opened.line = {{"category", LYRToQt(_name)},
                 {"type", QString::fromUtf8(type)},
                 {"value", LYRToQt(value)},
                 {"start", QDateTime::currentDateTimeUtc().toString(Qt::ISODateWithMs)}};
  opened.running.start();
  return event;
}

void LYRStatisticsCategory::AddAttribute(int event, const char* key, const LYRUnicodeString& value) {
  if (OpenEvent* opened = Find(event)) opened->line.insert(QString::fromUtf8(key), LYRToQt(value));
}

void LYRStatisticsCategory::Suspend(int event) {
  if (OpenEvent* opened = Find(event)) opened->Stop();
}

void LYRStatisticsCategory::Resume(int event) {
  OpenEvent* opened = Find(event);
  // Starting a running timer again would lose the time since its last start.
  if (opened && !opened->running.isValid()) opened->running.start();
}

void LYRStatisticsCategory::EndEvent(int event) {
  OpenEvent* opened = Find(event);
  if (!opened) return;
  opened->Stop();
  opened->line.insert("milliseconds", opened->milliseconds);
  const QByteArray line = QJsonDocument(opened->line).toJson(QJsonDocument::Compact) + '\n';
  // This destroys what `opened` points to, so the line has to be complete before.
  State().open.erase(event);
  unsigned file = 0;
  LYRFOpen(LYRGetEnv("LYRStatistics"), "a", file);
  LYRFWrite(file, line.constData(), size_t(line.size()));
  LYRFClose(file);
}
