/*
 * Holds a row whose state is used up as it plays: SetData fills it, and OnFrame counts the wait
 * down, then shortens the segments until both gains are empty.
 */
#pragma once
#include "battle/results/settlement/BattleResultHeroItem.h"
#include "battle/results/settlement/BattleResultLevelUpCheck.h"
#include "engine/widgets/Slider.h"
#include "protocol/Ref.h"

// What a hero has gained in experience and intimacy.
class BattleResultHeroItem0 : public BattleResultHeroItem {
 public:
  void SetData(const msg::RaidSettleInfo& settle, int heroId, const msg::RaidSettleHeroInfo& before,
               const msg::RaidSettleHeroInfo& current, float waitTime);
  static Routine ShowAll(Cell<BattleResultHeroItem0>& rows, msg::Ref<msg::RaidSettleInfo> settle);  // one by one

  void OnFrame() override;

 private:
  struct Gain {
    // Still to be played; the front one is under way.
    SliderValues segments;
    // At the highest level the label reads "Max" and the bar ends full, whatever the last segment
    // says.
    bool isAtCap = false;
    void Show(bool isGiven, Node& block, Text& label, Slider& bar) const;
    bool Play(Slider& bar);  // true in the frame of its end
  };

  Ui<Node> heroExpObj{this, "heroExpObj"}, intervalObj{this, "intervalObj"}, effect{this, "effect"};
  Ui<Text> heroExpAdd{this, "heroExpAdd"}, intervalExpAdd{this, "intervalExpAdd"};
  Ui<Slider> heroExpSlider{this, "heroExpSlider"}, intervalSlider{this, "intervalSlider"};
  Gain experience, intimacy;
  float waitLeft = 0;
  int newLevel = 0;
  // Set when either level has risen, and cleared as the effect is stamped, so that it appears
  // once.
  bool hasLevUp = false;
};
