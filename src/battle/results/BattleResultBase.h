#pragma once
#include "battle/FightType.h"
#include "battle/resolves/IBattleTypeResolve.h"
#include "engine/templates/Ui.h"

// A screen that ends a battle. It reads the result from the current resolve, and hands the outcome back once.
class BattleResultBase : public Component {
 public:
  using NextAction = Callback<void(bool isWin, const Any& param)>;

  virtual void ShowResult(bool isWin) { win = isWin; }
  void SetResultAction(NextAction action) { onNextClick = std::move(action); }
  virtual void NextClick() { HandBack(onNextClick, win, {}); }

  static void HandBack(NextAction& action, bool isWin, const Any& param);  // and forgets the action
  static void SetMusicVolume(float volume);

 protected:
  static IBattleTypeResolve* Resolve();  // none before the first battle
  template <class M>
  static msg::Ref<M> ResultAs() {
    return Resolve() ? Resolve()->ResultAs<M>() : nullptr;
  }

  bool win = false;

 private:
  NextAction onNextClick;
};
