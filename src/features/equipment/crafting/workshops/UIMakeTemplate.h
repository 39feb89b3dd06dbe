#pragma once
#include "engine/widgets/Slider.h"
#include "features/equipment/crafting/workshops/MakeResult.h"
#include "render/page_models/UIModelKit.h"
#include "ui/icons/UIImageMaskCD.h"
#include "ui/pages/QXPage.h"

// A workshop: its craftsman, what the player has learnt in it, and what the server says can be made. What was made is
// shown once the craftsman has finished.
class UIMakeTemplate : public QXPage {
 public:
  static constexpr bool PageSleeps = true;

  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;

 protected:
  using Recipes = std::vector<msg::Ref<msg::LifeItem>>;
  explicit UIMakeTemplate(int skillType) : skillType(skillType) {}

  virtual void LoadModel() = 0;
  virtual void UpdateList() = 0;  // there are new recipes
  virtual void RefreshList() {}   // the player's things have changed
  virtual void OnLevelUp() { OpenLevelUpPage("UIMakeLevelUpPage"); }
  virtual void SetLevelInfo(const msg::Ref<msg::LifeSkill>& lifeSkill);
  virtual void OnStartMakeItem(const MakeResult& /*result*/) {}
  virtual void OnMakeEndAction() {}  // the player has seen what came out

  void OpenLevelUpPage(const std::string& pageName);
  void ShowResult(MakeResult result, float delayTime);
  int HeldLevel() const;
  Routine Stand(std::string model, std::string animationSet);  // and waits until the craftsman is there

  // Effects of "Particles/" on the craftsman; without a bone at the feet. 0 seconds: until it is taken away.
  void SpawnEffect(const std::string& resPath, std::string_view bone = {}, float seconds = 0);
  void UnSpawnOne(const std::string& resPath);

  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};

  const int skillType;
  Recipes itemList;

 private:
  void SCGetComposeList(const msg::SCGetComposeList& reply);
  void OnLifeSkillLevelUp(int type);
  void SetEnergy();
  Routine ShowWhenDone(MakeResult result, float delayTime);

  Ui<Text> makelevel{this, "makelevel"}, experience{this, "experience"};
  Ui<Text> energyHave{this, "energyHave"}, energyMax{this, "energyMax"};
  Ui<Slider> slider{this, "slider"};
  Ui<Button> btnLevelUp{this, "btnLevelUp", &UIMakeTemplate::OnLevelUp};
  Ui<Node> levelUpEffect{this, "levelUpEffect"};
  Maybe<UIImageMaskCD> cdMask{this, "cdMask"};
  std::map<std::string, Handle<Node>> spawnDict;
};
