#pragma once
#include "data/formations/FormationData.h"
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/red_points/RedPointComponent.h"

// One slot of a formation, for a hero who fights or one who assists. A press chooses its hero, or finds one for it.
class UIFormationScrollCell : public Component {
 public:
  Callback<void(std::shared_ptr<IFormationHero> slot, int index)> chosen;
  int place = 0;  // in its column, which its red point is for

  void RefreshCell(BattleSlot slot, bool isFuncOpen, bool isOther);  // others' empty slots stay as they are
  void RefreshSubCell(SubBattleSlot slot, bool isUnLock, bool isCanUse, bool isOther);
  void SetHeroData(const BattleSlot& slot);  // only to be looked at
  void SetHeroData(const SubBattleSlot& slot);

  void ClickBattleHero(std::shared_ptr<FormationData> formation);
  void ClickBattleHero();  // in the player's current formation
  void SelectFrame();      // alone among all cells
  void ShowPromoteEffect(int heroId, int promotionLevel);

  const std::shared_ptr<HeroData>& Hero() const { return herodata; }
  bool IsFilled() const { return herodata != nullptr; }
  int SlotIndex() const { return subBattleHero ? subBattleHero->index : battleHero ? battleHero->soltIndex : -1; }

  void OnClick(PointerEvent& event) override;
  void OnDisable() override;

 private:
  enum class State { Filled, Free, Locked, Unusable };
  void Show(std::shared_ptr<HeroData> hero, State ifEmpty);
  void ShowPromoteIcon();
  void ShowHelpPower(bool isUnlocked);
  void WatchTrial();
  void CheckDemoHero();
  void ClickBattleSlot(const FormationData& formation);
  void ClickAssistSlot(std::shared_ptr<FormationData> formation);

  Ui<Node> filled{this, "filled"};
  Ui<TextureKit> heroHead{this, "heroHead"};
  Ui<GroupSpriteKit> frameSprite{this, "frameSprite"}, starSpriteGroup{this, "starSpriteGroup"};
  Ui<Text> heroLevel{this, "heroLevel"}, heroName{this, "heroName"};
  Ui<GroupSpriteKit> promoteIcon{this, "promoteIcon"};
  Ui<Node> captonImage{this, "captonImage"}, demoItem{this, "demoItem"}, heroPowerEffect{this, "heroPowerEffect"};
  Ui<Node> addImage{this, "addImage"}, lockImage{this, "lockImage"}, nonuseImage{this, "nonuseImage"};
  Ui<Node> selectIamge{this, "selectIamge"};
  Maybe<RedPointComponent> redPoint{this, "redPoint"};

  static inline Handle<UIFormationScrollCell> lastSelectCell;
  BattleSlot battleHero;
  SubBattleSlot subBattleHero;
  std::shared_ptr<HeroData> herodata;
  State state = State::Free;
  bool isOther = false, showHelpPowerEffect = false;
};
