/*
 * Fills a hero's entry in two steps. Refresh draws the icon and stores the hero's trial state;
 * SwtichItemState then chooses between full colour, grey and the countdown from what was stored.
 * Refresh has to come first, since the second step reads isTryUsing and tryUseTime.
 */
#include "features/auto_chess/panels/HeroItem.h"

#include "data/common/Times.h"
#include "engine/looks/Material.h"
#include "engine/looks/Shader.h"
#include "queries/HeroExtPackage.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<HeroItem> heroItemEntry{"HeroItem"};

void HeroItem::Refresh(const PackageHero& heroData) {
  node.SetActive(true);
  heroId = heroData.heroId;
  isTryUsing = heroData.IsTryUsing;
  tryUseTime = heroData.tryUseEndTime;
  isHeroGeted = heroData.isGetted;
  heroIcon->Refresh(*heroData.itemBase, CommonIcon::NoCount, true);
  heroIcon->SetFrame(std::string(heroData.frameName));
  heroIcon->ClickItemFunc = [hero = heroId] { OpenPage("ChessPokedexPage", hero); };
}

void HeroItem::SwtichItemState(bool isPackageBuy, bool isUse) {
  // Bought wins over lent: with isPackageBuy true a hero is neither lent nor grey, even while
  // isTryUsing is set. A grey hero shows no badge, whatever isUse says.
  const bool isLent = !isPackageBuy && isTryUsing, isGrey = !isPackageBuy && !isTryUsing;
  heroState.SetActive(isUse && !isGrey);
  if (isUse && !isGrey) heroState = "chess_yishangzhen";
  if (const auto* picture = heroIcon->icon()) {
    picture->Picture()->SetMaterial(isGrey ? std::make_shared<Material>(Shader::Find("UI/Gray")) : nullptr);
  }
  tryUseAnchor.SetActive(isLent);
  if (!isLent) return;
  tryUseRemainTime->CountTo(tryUseTime, [](TimeSpan left) {
    return left > TimeSpan() ? CommonMethod::GetTimeStringTwo(left) : T("AutoChessTryUseHeroRemainTimeZero");
  });
}
