#pragma once
#include "engine/text/Text.h"

// Lets the number of a label run up or down, a step a frame:
//   LabelNumRoll::Of(*coins).RollUpTo(reward.coin);
class LabelNumRoll : public Component {
 public:
  static constexpr int usualSteps = 60;
  static LabelNumRoll& Of(Text& shown) { return shown.node.GetOrAdd<LabelNumRoll>(); }

  void RollUpTo(double amount, Callback<void()> whenOver = {});  // from 0, in the usual number of steps
  void SetRoll(double start, double end, Callback<void()> whenOver = {}, Callback<void()> afterStep = {});
  void SetRoll1(double start, double end, double step, Callback<void()> whenOver = {}, Callback<void()> afterStep = {},
                std::string tail = "");
  // With `pause` a step is made only every so many seconds.
  void SetForm(double step, std::string front, std::string tail, bool isUp, std::string form, float pause);
  void FrontText(std::string front) { frontText = std::move(front); }
  void StartRoll() { startRoll = true; }
  void StopRoll() { startRoll = false; }
  void StopRoll1(bool isChangeATab);  // else the bare end is shown
  void SetTextDirect(const std::string& words) { label->SetMain(words); }
  bool IsRolling() const { return startRoll; }

  void OnFrame() override;

 private:
  void Write();

  Needs<Text> label{this};
  double startNum = 0, endNum = 0, valuePer = 1;
  std::string frontText, tailText, m_form = "{0:f0}";
  float speed = 0, delta = 0;
  bool startRoll = false, directionUp = true;
  Callback<void()> flyOver, UpdateRoll;
};
