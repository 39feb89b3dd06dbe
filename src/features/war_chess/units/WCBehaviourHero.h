#pragma once
#include "features/war_chess/board/WCPathDrawManager.h"
#include "features/war_chess/units/AStarAgent.h"
#include "features/war_chess/units/WCBehaviourBase.h"
#include "features/war_chess/units/WCEntityHero.h"

class BattleBuffBase;
class BattleHero;
class SailorAnimation;
class WCExpBar;
class WCUIHero;
class WCUnitHero;

// A piece: its model, or later that of its battle hero, and the bar over its head.
class WCBehaviourHero : public WCBehaviourBase {
 public:
  Needs<AStarAgent> aStarAgent{this};
  Handle<WCUnitHero> heroLogic;
  Handle<BattleHero> battleHero;  // none before the battle has loaded

  void Init(WCUnitHero& piece);
  void Load();
  void OnStart() override;
  void OnFrame() override;

  void SetPostion(const Vec3& pos) override;
  void SetTransform();  // its battle hero follows
  void SetLookRotation(WCDirection direction);
  void ChangeHero(WCUnitHero& hero);
  void SetHeroIns(Node& heroIns);
  void RefreshBattleHero(BattleHero& hero);
  void RefreshUI();

  void SetVisible(bool isVisible);  // the dead stay hidden
  void SetActorRootVisible(bool isVisible) { actorRoot.SetActive(isVisible); }
  void SetUIVisible(bool isVisible) { uiRoot.SetActive(isVisible); }
  void SetHeroVisible(bool isVisible);
  void ChangeHeroToGray();
  void RevetHeroFromGray();

  void SetApState(bool isShow);
  void SetCounterIcon(bool isShow, int heroType);  // against a piece of that class
  void OnBuffInit(BattleHero& hero);
  void OnBuffChange(BattleBuffBase* buff, bool isAdd);
  void SetBeAttackState(bool isShow);
  WCExpBar* GetExpBar();

  void SetSailorAnimation(SailorAnimation* animation);
  void OnPlayAnimation(std::string_view name);
  void OnPlayAnimationCrossFade(std::string_view name);
  float GetAnimationDuration(std::string_view name) const;  // 0: not known

 private:
  void LoadEntity();
  void OpenPanel();
  WCEntityHero& Entity();
  void Tint(float brightness);

  Handle<WCEntityHero> entityGameObj;
  Handle<WCUIHero> sceneUI;
  Handle<SailorAnimation> sailorAnimation;
  Vec3 lastPosition;
};
extern template ClassInfo& ClassInfo::Of<WCBehaviourHero>();
