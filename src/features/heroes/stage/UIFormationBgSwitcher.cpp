/*
 * Changes the picture and effect behind a hero. OnSwitchHero goes from hero to outfit to
 * background id and stops if the id is unchanged; LoadBG then waits for the picture and fades it
 * in, while SetBgEffect places the effect. targetImgUrl names the picture wanted last and
 * lastShowedImgUrl the one in front.
 */
#include "features/heroes/stage/UIFormationBgSwitcher.h"

#include "assets/AssetManager.h"
#include "data/player/PlayerRoleData.h"
#include "engine/looks/Texture.h"
#include "features/heroes/stage/TableFormationBackgroundBlo.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/TableHeroFashionBlo.h"
#include "tables/Positions.h"
#include "ui/tweens/UGUITweens.h"

static Class<UIFormationBgSwitcher> uiFormationBgSwitcherEntry{"UIFormationBgSwitcher"};

static constexpr float secondsOfFade = 0.4f;

void UIFormationBgSwitcher::OnEnable() {
  bgFrontRaw->SetEnabled(false);
  bgBackRaw->SetEnabled(false);
  // Makes the first hero after enabling count as a change, since OnDisable has dropped the
  // pictures.
  lastBgId = -1;
}

void UIFormationBgSwitcher::OnDisable() {
  ClearEffect();
  // A load that is still waiting finds another target afterwards and gives up.
  targetImgUrl.clear();
  lastShowedImgUrl.clear();
  bgFrontRaw->SetTexture(nullptr);
  bgBackRaw->SetTexture(nullptr);
  loadedBgPaths.clear();
}

void UIFormationBgSwitcher::OnSwitchHero(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  const auto* fashion = hero ? TableHeroFashionBlo::GetTableFashion(hero->GetFashionId()) : nullptr;
  // The exchange stores the new id and compares the old one. Without an outfit it is not reached,
  // and the background stays.
  if (!fashion || std::exchange(lastBgId, fashion->formationBgId) == fashion->formationBgId) return;
  SetBgImage(lastBgId);
  SetBgEffect(lastBgId);
}

void UIFormationBgSwitcher::SetBgImage(int id) {
  const auto* row = TableFormationBackgroundBlo::GetBG(id);
  // A row without a picture leaves the present one standing; only a missing row fades it out.
  if (row) {
    if (!row->bgImageRes.empty()) Run(LoadBG(fmt::format("UIPicture/FormationBG/{}", row->bgImageRes)));
    return;
  }
  targetImgUrl.clear();
  lastShowedImgUrl.clear();
  bgBackRaw->SetEnabled(false);
  UGUITweenAlpha::Begin(bgFrontRaw->node, secondsOfFade, 0);
}

Routine UIFormationBgSwitcher::LoadBG(std::string path) {
  // The same path asked for twice in a row starts no second fade.
  if (std::exchange(targetImgUrl, path) == path) co_return;
  if (!loadedBgPaths.contains(path)) loadedBgPaths.emplace(path, AssetReference(path));
  const auto& assets = AssetManager::Instance();
  // The second condition ends the wait for an asset that is not going to be loaded.
  co_await Until([&] { return assets.IsAssetLoaded(path) || !assets.WillLoadAsset(path); });
  const auto picture = assets.GetAsset<Surface>(path);
  if (targetImgUrl != path || !picture) co_return;  // another one has been asked for

  // The old picture has to move to the back before the front takes the new one. For the first
  // picture the back stays off, as there is nothing to fade from.
  bgBackRaw->SetTexture(bgFrontRaw->Texture());
  bgBackRaw->SetEnabled(!lastShowedImgUrl.empty());
  bgFrontRaw->SetTexture(picture);
  bgFrontRaw->SetEnabled(true);
  lastShowedImgUrl = path;
  Tweener::Begin<UGUITweenAlpha>(bgFrontRaw->node, 0, 1, secondsOfFade, 0, Tweener::Method::Linear,
                                 Tweener::Style::Once);
}

// "1:20,0,-5": the anchor, and the place seen from there.
void UIFormationBgSwitcher::SetBgEffect(int id) {
  // The old effect goes even if the new row has none.
  ClearEffect();
  const auto* row = TableFormationBackgroundBlo::GetBG(id);
  const auto parts = text::Split(row ? row->bgEffectPos : "", ":");
  const auto anchor = text::Parse<int>(parts[0]);
  const auto place = parts.size() == 2 ? CommonMethod::TryGetVec3(parts[1]) : std::nullopt;
  // With three anchors, 0 to 2 are accepted; any part that can't be read means no effect.
  if (!anchor || !place || *anchor < 0 || *anchor >= effectTsm.Count()) return;
  curEff = CommonEffectManager::Instance().PlayEffectImmediate(static_cast<CommonEffectResId>(row->bgEffectResId),
                                                               &effectTsm[*anchor]);
  if (Node* holder = curEff ? curEff->GetEffectHolder() : nullptr) holder->SetLocalPosition(*place);
}

void UIFormationBgSwitcher::ClearEffect() {
  if (curEff) std::exchange(curEff, nullptr)->Clear();
}
