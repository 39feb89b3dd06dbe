/*
 * Stages a hero's new level and takes the stage down again. Show stores the rise, writes the old
 * values, hides the other heroes, poses this one and starts the camera animation, while
 * PlayPropAdd reveals the gains over time. Clear undoes the staging, using the same stored rise to
 * find the hero. _showing links the two: it is set at the end of Show, and without it Clear does
 * nothing.
 */
#include "features/war_chess/pages/level_up/WCLevelUpPanel.h"

#include "base/Clock.h"
#include "battle/units/actors/ModelCell.h"
#include "battle/units/BattleHero.h"
#include "data/player/PlayerRoleData.h"
#include "engine/templates/Class.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "features/war_chess/pages/heroes/WCHeroInfoUtility.h"
#include "features/war_chess/pages/level_up/WCExpBar.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "render/cameras/CameraTools.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"
#include "ui/pages/Page.h"

static Class<WCLevelUpPanel> wcLevelUpPanelEntry{"WCLevelUpPanel"};

static int StarOf(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  // A hero the player doesn't have counts as having no stars.
  return hero ? hero->star : 0;
}

void WCLevelUpPanel::Show(const Rise& rise) {
  // Stored first, because the steps below read the hero and the levels from it.
  shown = rise;
  BattleHero* hero = WarChess().GetBattleHero(rise.unitId);
  // Normally the mask stays off until the gains have been shown. With no living hero there will be
  // no show, so it is on at once and the player can leave.
  closeMask.SetActive(!hero || !hero->isAlive);
  if (!hero || !hero->isAlive) return Log::Error("BattleHero is Null unitId:{}", rise.unitId);
  PlayPropAnim();
  ShowOthers(false);
  SetBattleHeroAnim(true);
  // The mark must be set before the camera animation starts, since Clear brings the camera back to
  // it.
  WarChessCameraInput::Instance().MarkCurrentTransform();
  _playAni.emplace().PlayNotDefault(*hero, "win_c", "restobundle/BattleDefaultRes/default_win_anim",
                                    *CameraTools::Instance()._warChessCamera);
  _showing = true;
}

void WCLevelUpPanel::OnCloseBtn() { node.GetAbove<Page>()->Close(); }

void WCLevelUpPanel::OnFrame() {
  if (_playAni && !_playAni->IsDone()) _playAni->Update(TheClock().delta);
}

void WCLevelUpPanel::PlayPropAnim() {
  panelObj.SetActive(true);
  const int most = WCExpBar::GetMaxExp(shown.curLv), star = StarOf(shown.heroId);
  lvText = shown.curLv;
  levelExpText = fmt::format("{}/{}", shown.exp, most);
  // Level, experience and slider already show the new level, while the values below start from the
  // old one.
  expSlider = Ratio(shown.exp, most);
  for (int i = 0; i < propTexts.Count(); ++i) {
    propTexts[i].SetText(WCHeroInfoUtility::GetHeroPropText(i + 1, shown.heroId, star, shown.lastLv));
    propAddTexts[i].SetText("");
  }
  Run(PlayPropAdd());
}

Routine WCLevelUpPanel::PlayPropAdd() {
  const int star = StarOf(shown.heroId);
  const auto valueAt = [&](int property, int level) {
    return WCHeroInfoUtility::GetHeroPropValue(property, shown.heroId, star, level).value_or(0);
  };
  co_await Seconds(0.5f);
  for (int i = 0; i < propAddTexts.Count(); ++i) {
    // At the same star the base cancels out: with a growth of 5 at both levels, going from 3 to 5
    // gives "+10".
    const double gain = valueAt(i + 1, shown.curLv) - valueAt(i + 1, shown.lastLv);
    if (gain == 0 || i + 1 == msg::HeroPropEnum::speed) continue;  // steps are shown in its place, and do not grow
    propAddTexts[i].SetText("+" + WCHeroInfoUtility::TextOf(i + 1, gain));
    // Only a gain that is shown costs a pause; skipped properties pass at once.
    co_await Seconds(0.25f);
  }
  // From here on the player can close. With all seven gains shown that is after 0.5 + 7 * 0.25 =
  // 2.25 seconds.
  closeMask.SetActive(true);
}

void WCLevelUpPanel::ShowOthers(bool isShown) const {
  const auto& units = WarChess().unitManager;
  if (!units) return;
  for (const WCUnitHero* hero : units->GetHeroList()) {
    // The celebrating hero is left out, both when hiding and when showing again.
    if (hero->unitId != shown.unitId && hero->heroBehaviour) hero->heroBehaviour->SetVisible(isShown);
  }
}

// True sets the stage and false restores it, so a change made in one branch needs its counterpart
// in the other.
void WCLevelUpPanel::SetBattleHeroAnim(bool before) const {
  auto& copy = WarChess();
  copy.OnGridClick(nullptr);
  copy.SetWinGridVisible(false);
  WarChessCameraInput::Instance().EnableCameraZoom(!before);
  BattleHero* hero = copy.GetBattleHero(shown.unitId);
  if (!hero) return Log::Error("Battle Hero is Null uid:{}", shown.unitId);
  if (auto* animation = hero->GetAnimationCtrl()) {
    animation->Play(before ? AniName::WIN : AniName::IDLE);
    if (auto* cell = hero->CurModelCell()) {
      if (before) {
        cell->ResetModelCellScale();
      } else {
        cell->SetModelCellScale();
      }
    }
  } else {
    Log::Error("Battle Hero Componet is Null uid:{}", shown.unitId);
  }
  const WCUnitHero* unit = copy.unitManager ? copy.unitManager->GetHero(shown.unitId) : nullptr;
  if (!unit || !unit->heroBehaviour) return Log::Error("WCUnitHero is Null uid:{}", shown.unitId);
  // A hero whose turn state is Over gets their colours back for the celebration and turns grey
  // again afterwards. The state itself isn't touched.
  if (unit->GetHeroState() == WCHeroState::Over) {
    if (before) {
      unit->heroBehaviour->RevetHeroFromGray();
    } else {
      unit->heroBehaviour->ChangeHeroToGray();
    }
  }
  unit->heroBehaviour->SetUIVisible(!before);
}

void WCLevelUpPanel::Clear() {
  // The page calls this on every close, also when no level was gained. The flag is cleared in the
  // same step, so a second call does nothing.
  if (!std::exchange(_showing, false)) return;
  WarChessCameraInput::Instance().ResetToMarkedTransform();
  if (_playAni) _playAni->UnLaod();
  _playAni.reset();
  ShowOthers(true);
  SetBattleHeroAnim(false);
}
