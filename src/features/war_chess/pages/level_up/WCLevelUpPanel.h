/*
 * Declares the celebration that the level-up page shows once its bar is full. Show begins it and
 * Clear ends it; the owner has to call Clear, as the close button only closes the page above.
 */
#pragma once
#include <optional>

#include "battle/cameras/PlayCameraAni.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"

class BattleHero;

// A hero's new level: they celebrate before the camera, alone, while their values grow.
class WCLevelUpPanel : public Component {
 public:
  // Holds the levels before and after; exp is what has been gathered within curLv.
  struct Rise {
    int heroId = 0;
    int64_t unitId = 0;
    int exp = 0, lastLv = 0, curLv = 0;
  };

  void Show(const Rise& rise);
  void Clear();  // the board is as before
  void OnFrame() override;

 private:
  Routine PlayPropAdd();
  void PlayPropAnim();
  void OnCloseBtn();
  void ShowOthers(bool isShown) const;
  void SetBattleHeroAnim(bool before) const;

  Ui<Node> panelObj{this, "panelObj"};
  Ui<Button> closeMask{this, "closeMask", &WCLevelUpPanel::OnCloseBtn};
  Ui<Text> lvText{this, "lvText"}, levelExpText{this, "levelExpText"};
  Ui<Slider> expSlider{this, "expSlider"};
  // Both lists share an index: property 1 is at 0.
  UiList<Text> propTexts{this, "propTexts", 8}, propAddTexts{this, "propAddTexts", 8};

  // Empty unless a celebration is on.
  std::optional<PlayCameraAni> _playAni;
  Rise shown;
  bool _showing = false;
};
