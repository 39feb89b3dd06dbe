#include "features/ships/FightCDScript.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "tables/TableTextBlo.h"

static Class<FightCDScript> fightCDScriptEntry{"FightCDScript"};

void FightCDScript::ResetFightTipCD(Callback<void()> whenOver, int cdTimes) {
  SetShow(true);
  if (tweenPosition) {
    tweenPosition->ResetToBeginning();
    tweenPosition->Play(true);
  }
  counting.Stop();
  counting = Run(StartCD(cdTimes / 1000, std::move(whenOver)));
}

void FightCDScript::SetShow(bool isShow) {
  constexpr Vec2 besideTheScreen{1000, 0};
  if (!home) home = node.GetOrAdd<Rect>().Anchored();
  node.GetOrAdd<Rect>().SetAnchored(isShow ? *home : *home + besideTheScreen);
  if (!isShow) counting.Stop();
}

void FightCDScript::SetInfoText(EnumFightWho fightType) {
  constexpr const char* opponents[] = {"Fight_Monster", "Fight_Boss", "Fight_OtherPlayer"};
  const char* opponent = At(opponents, fightType);
  if (infoText) infoText->SetText(T("BeforeFightTip", opponent ? T(opponent) : ""));
}

Routine FightCDScript::StartCD(int cdTime, Callback<void()> cdOver) {
  const double begin = TheClock().time;
  for (int past = 0; past < cdTime; past = static_cast<int>(TheClock().time - begin)) {
    timeText = fmt::format("{}S", cdTime - past);
    co_await Seconds(1);
  }
  timeText = "0S";
  cdOver();
}

void FightCDScript::OnDestroy() {
  if (!assetPath.empty()) AssetManager::Instance().UnloadAsset(assetPath);
}

template ClassInfo& ClassInfo::Of<FightCDScript>();
