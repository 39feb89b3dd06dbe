#pragma once
#include "features/formations/holders/ModeFormationData.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"

enum class BossEntryType { Normal, Hard };

// What a mode puts beside its formation: a button for each thing that it does.
struct NormalFormationExtraParam {
  Callback<void()> clickFightFunc{}, clickDescFunc{}, clickSeeFoeFunc{};
  bool isBoss = false;
  BossEntryType hardType = BossEntryType::Normal;
  int selectedBuffCount = 0, buffAddScore = 0;  // told of a hard boss
};

// The formation of whichever mode the player looks at now, for the many that have no holder of their own.
class NormalFormationData : public ModeFormationData {
 public:
  static NormalFormationData& Instance() { return Data<NormalFormationData>(); }

  int CommonFormationType = 0;  // that was asked for
  ::SwitchType SwitchType{};    // how heroes are picked for it
  NormalFormationExtraParam ExtraParam;
  Heroes allowedHeroes;  // in trials
  // What waits for the next save: a mode starts its fight by it.
  std::deque<Callback<void()>> OnFormationArrayChangeCallback;

  void AllowOnly(Heroes heroes) { allowedHeroes = std::move(heroes); }
  void OnceSaved(Callback<void()> then) { OnFormationArrayChangeCallback.push_back(std::move(then)); }
  void Reset() override;
};

// The way to such a formation:
//   NormalFormationFacadePattern::EnterFormation(msg::CommonFormationType::CLASSIC_SERVER_WORLD_BOSS,
//       SwitchType::Common_Normal, {.clickFightFunc = {this, &BossPage::SaveAndFight}});
namespace NormalFormationFacadePattern {
void EnterFormation(int commonFormationType, SwitchType switchType, NormalFormationExtraParam extraViewParam = {});
void OpenUnionBountyFormationPage(const NormalFormationExtraParam& data);  // on classic servers
}
