#pragma once
#include "data/heroes/HeroData.h"

enum class BattleORSubMember { None = -1, BattleMem = 1, SubMember = 2 };

// What pages need of a slot, whether it fights or assists.
class IFormationHero {
 public:
  virtual ~IFormationHero() = default;
  virtual std::shared_ptr<HeroData> GetBattleHero() const = 0;
  virtual std::shared_ptr<HeroData> GetBattleHeroWithDemo() const = 0;
};

class BattleHeroData : public IFormationHero {
 public:
  static constexpr int emptySolt = 999;

  int soltIndex = emptySolt;  // the place in the line-up, 0 for its first
  int battlePos = 0;
  int64_t playerId = 0;  // whose hero it is; 0: the player's own
  std::shared_ptr<HeroData> battleHero;
  bool isDragable = true;
  std::shared_ptr<HeroData> demoHeroData;  // lent, and shown instead while it is valid

  bool IsCaptain() const { return soltIndex == 0; }
  void SetBattleHero(std::shared_ptr<HeroData> hero, int64_t owner = 0) {
    battleHero = std::move(hero);
    playerId = owner;
  }
  std::shared_ptr<HeroData> GetBattleHero() const override { return battleHero; }
  std::shared_ptr<HeroData> GetBattleHeroWithDemo() const override {
    return IsHaveDemoHero() ? demoHeroData : battleHero;
  }
  void CleanHero();
  int GetHeroId() const { return battleHero ? battleHero->heroId : 0; }
  int GetBattleHeroId() const { return GetHeroId(); }
  void SetDemoHero(std::shared_ptr<HeroData> hero) { demoHeroData = std::move(hero); }
  bool IsHaveDemoHero() const { return demoHeroData && demoHeroData->IsValidDemoHero(); }
  void ClearInVaildDemoHero() {
    if (!IsHaveDemoHero()) demoHeroData = nullptr;
  }
};

class SubBattleHeroData : public IFormationHero {
 public:
  int64_t playerId = 0;
  int pos = -1;  // of the assist positions; -1: empty
  std::shared_ptr<HeroData> battleHero;
  int index = 0;

  std::shared_ptr<HeroData> GetBattleHero() const override { return battleHero; }
  std::shared_ptr<HeroData> GetBattleHeroWithDemo() const override { return battleHero; }
  void CleanHero();
};
