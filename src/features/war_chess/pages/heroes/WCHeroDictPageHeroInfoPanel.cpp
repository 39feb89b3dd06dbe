/*
 * Describes one hero with level, stars, skills, health and fighting values. SetData keeps the
 * request in shown, which the later answers and button presses refer to. Values come from the
 * tables for a hero off the board; for one on it the server is asked, and OnHeroInfo fills them in
 * when the answer arrives.
 */
#include "features/war_chess/pages/heroes/WCHeroDictPageHeroInfoPanel.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/pages/heroes/WCHeroHeal.h"
#include "features/war_chess/pages/heroes/WCHeroInfoUtility.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableTextBlo.h"

static Class<WCHeroDictPageHeroInfoPanel> wcHeroInfoPanelEntry{"WCHeroDictPageHeroInfoPanel"};

void WCHeroDictPageHeroInfoPanel::OnEnable() {
  On(&WCHeroDictPageHeroInfoPanel::OnHeroInfo);
  On(CommonEvent::ON_WC_HERO_HEALED, &WCHeroDictPageHeroInfoPanel::OnHeroHealed);
}

void WCHeroDictPageHeroInfoPanel::SetData(const WCHeroParam& param) {
  const auto* row = TableWarChessBlo::GetWarChessHero(param.heroId);
  const auto hero = Role().GetHeroData(param.heroId);
  // Leaves before shown is changed, so the kept request still belongs to the hero on the screen.
  if (!row || !hero) return;
  shown = param;
  heroName = hero->GetHeroName();
  // A level below 1 counts as not given, and the level of the player's own hero takes its place.
  heroLv = T("lv", param.level >= 1 ? param.level : hero->warChessLevel);
  heroType = std::string(row->heroStyle);
  heroStar->SetStar(hero->star, hero->GetMaxStarLevel());
  rareText = std::string(CommonMethod::HeroQualityToString(hero->heroQuality));
  jobSprite = FieldOr(TableWarChessBlo::GetHeroTypeByHeroId(param.heroId), &TableWarChessActorType::typeIcon, "");
  if (param.heroGuid == 0) {
    ShowTableProps();
  } else {
    // Cleared first, so the values of the hero shown before are not taken for this one's until the
    // answer comes.
    worth->Clear();
    Ask(msg::CSWarChessGetFightHeroInfo{.guid = param.heroGuid});
  }
  ShowSkills(*hero);
  SetHp(param);
}

void WCHeroDictPageHeroInfoPanel::ShowTableProps() {
  const auto hero = Role().GetHeroData(shown.heroId);
  worth->Show(shown.heroId, hero ? hero->star : 0, shown.level);
}

// How far a hero walks is no property of the fight.
void WCHeroDictPageHeroInfoPanel::OnHeroInfo(const msg::SCWarChessGetFightHeroInfo& info) {
  // A late answer may belong to a hero shown earlier, so its guid must match. The test for 0 keeps
  // out an answer without a guid, which would match a hero off the board.
  if (info.guid != shown.heroGuid || shown.heroGuid == 0) return;
  if (info.props.empty()) return ShowTableProps();
  for (int property = 1; property <= WCHeroInfoUtility::count; ++property) {
    const auto sent = Find(info.props, &msg::PropValue::propId, property);
    if (property == msg::HeroPropEnum::speed) {
      worth->Show(property, WCHeroInfoUtility::GetHeroPropText(property, info.heroId, 0, 0));
    } else if (sent) {
      worth->Show(property, WCHeroInfoUtility::TextOf(property, sent->propValue));
    }
  }
}

void WCHeroDictPageHeroInfoPanel::ShowSkills(const HeroData& hero) {
  // Relies on SetData, which has already made sure that this row exists.
  const auto* row = TableWarChessBlo::GetWarChessHero(hero.heroId);
  std::vector<int> skills;
  for (const std::string_view list : {row->activeSkills, row->passiveSkills}) {
    for (const auto entry : text::Split(list, "&&")) {
      // Only the number before the first comma counts: 101,1&&102,3 gives 101 and 102. An entry
      // without a comma is read whole, and one that is no number is dropped.
      const auto id = text::Parse<int>(entry.substr(0, entry.find(',')));
      if (id) skills.push_back(*id);
    }
  }
  skillPrefab.Show(skills, [&](WCWarChessSkillItem& item, int skillId) {
    item.InitSkill(hero, skillId, [this] {
      for (WCWarChessSkillItem* other : skillPrefab.Shown()) other->SetChosen(false);
    });
  });
}

// Health.

void WCHeroDictPageHeroInfoPanel::SetHp(const WCHeroParam& param) {
  hp = param.hpPercent;
  healBtn.SetActive(param.isPlayerCamp && param.hpPercent < 1 && WarChess().IsReadyState());
}

void WCHeroDictPageHeroInfoPanel::HealHero() {
  // Tested again because the battle may have begun since the button was shown.
  if (WarChess().IsReadyState()) Run(war_chess::HealHero(shown.heroId));
}

void WCHeroDictPageHeroInfoPanel::OnHeroHealed() {
  shown.hpPercent = war_chess::HpPercentOf(shown.heroId);
  // A hero on the board keeps the health that SetData was given on the screen.
  if (shown.heroGuid == 0) SetHp(shown);
}
