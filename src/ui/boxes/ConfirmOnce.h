#pragma once
#include <memory>
#include <string>

// A question that the player can silence, whichever answer they give beside the tick. `silenced` must outlive it:
//   if (co_await ConfirmOnce(Root().choices.isMarkedSweptTips, T("Tip"), T("SureToSweep"))) ...
class OnceAnswer {
 public:
  enum class Choice { None, Yes, No };
  explicit OnceAnswer(std::shared_ptr<const Choice> choice) : choice(std::move(choice)) {}
  bool Done() const { return *choice != Choice::None || choice.use_count() == 1; }  // or the box was cleared away
  bool Take() const { return *choice == Choice::Yes; }

 private:
  std::shared_ptr<const Choice> choice;
};

enum class Tick { Counts, CountsWithYes };
OnceAnswer ConfirmOnce(bool& silenced, const std::string& title, const std::string& question,
                       const std::string& tickKey = "NoMoreTipsToday", Tick tick = Tick::Counts);
