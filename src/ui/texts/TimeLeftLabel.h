#pragma once
#include "base/Date.h"
#include "engine/text/Text.h"

// A label that counts down to a time of the server:
//   Ui<TimeLeftLabel> left{this, "left"};
//   left = event.endTime;                                                   // "01:02:05"
//   left->CountTo(event.endTime, &CommonMethod::GetTimeString, {this, &EventPage::Close});
class TimeLeftLabel : public Component {
 public:
  using Wording = std::function<std::string(TimeSpan left)>;  // whole seconds, a begun one counts

  void CountTo(int64_t serverTime, Wording words = {}, Callback<void()> whenOver = {});
  void SetMain(int64_t serverTime) { CountTo(serverTime); }
  void Stop() { endTime.reset(); }

  static void Blank(Node& node) { node.Add<Text>(); }

 private:
  void OnFrame() override;
  bool ShowTimeLeft();  // whether any is

  Needs<Text> label{this};
  std::optional<int64_t> endTime;
  int64_t shownSeconds = -1;
  Wording wording;
  Callback<void()> onOver;
};
extern template ClassInfo& ClassInfo::Of<TimeLeftLabel>();
