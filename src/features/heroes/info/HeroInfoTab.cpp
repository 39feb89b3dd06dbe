/*
 * Shows a hero in short and lets its star grow. The shown hero is kept in m_curHero, and showing,
 * switching and growing all end in RefreshData, which redraws the tab from it. Heroes that exist
 * only in the story get their own part instead of numbers. The star slider links drawing and
 * acting: ShowFragments sets it, and the add button reads it to choose between asking the server
 * for a star and showing where fragments are found.
 */
#include "features/heroes/info/HeroInfoTab.h"

#include "data/common/Properties.h"
#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "data/player/StaticData.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroStarGrowthBlo.h"
#include "tables/TableHeroSelecltRule.h"

static Class<HeroInfoProperty> heroInfoPropertyEntry{"HeroInfoProperty"};
static Class<HeroInfoTab> heroInfoTabEntry{"HeroInfoTab"};

void HeroInfoProperty::Init(const HeroData& hero, int property) {
  const int grade = hero.GetPropertyEvaluate(property, false);
  Show(property, hero.GetPropertyNum(property));
  gradeLetter = std::string(CommonMethod::GetPropertyEvaluateName(grade));
  gradeBar = CommonMethod::GetPropertyEvaluatePercent(grade);
}

void HeroInfoTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  m_curHero = ShownHero();
  RefreshData();
}

void HeroInfoTab::ReShowTab() {
  RefreshData();
  // The panel keeps no hero, so an open one has to be given the changed values here.
  if (m_curHero && m_detailPage->IsActive()) m_detailPage->Refresh(*m_curHero);
}

void HeroInfoTab::SwitchHero(const std::shared_ptr<HeroData>& hero) {
  // The same hero again causes no redraw. A null hero is stored too, and RefreshData then leaves
  // the display as it is.
  if (std::exchange(m_curHero, hero) != hero) RefreshData();
}

void HeroInfoTab::RefreshData() {
  using enum msg::HeroPropEnum;
  if (!m_curHero) return;
  const bool isStoryOnly = PokedexIntro::IsStoryOnly(*m_curHero);
  m_PokedexPart.SetActive(isStoryOnly);
  m_NoramlPart.SetActive(!isStoryOnly);
  m_nameText = m_curHero->GetHeroName();
  m_qualityText = isStoryOnly ? "N" : std::string(CommonMethod::HeroQualityToString(m_curHero->heroQuality));
  // Stops here because the fields below belong to the part just hidden.
  if (isStoryOnly) return m_PokedexPart->Show(m_curHero->heroId);

  m_LevelText = m_curHero->level;
  m_heroFightPower = ToInt<int64_t>(m_curHero->GetFightPower());
  m_stars->SetStar(m_curHero->star, m_curHero->GetMaxStarLevel());
  m_props.Show(std::array<int, 4>{atk, maxHp, def, speed},
               [this](HeroInfoProperty& row, int property) { row.Init(*m_curHero, property); });
  ShowFragments();
  ShowTarget();
}

// Full cards are cut from the fragments; without a further star there is nothing to gather for.
void HeroInfoTab::ShowFragments() {
  const int cards = TableHeroStarGrowthBlo::GetHeroStarFragCostSoulNum(m_curHero->heroId, m_curHero->star + 1);
  const auto* row = m_curHero->heroData;
  // Widened before the multiplication so that the product can't overflow an int. With 20 cards at
  // 10 fragments each, need is 200; a missing row makes it 0.
  const int64_t need = int64_t{cards} * FieldOr(row, &TableHero::soulExchangeFragNum, 0);
  const int64_t have = Root().GetItemCountById(m_curHero->heroFragItemId, msg::ItemBaseType::ITEM);
  // With 50 of 200 fragments the text is "50/200" and the slider stands at a quarter. A need of 0
  // counts as full, which also avoids dividing by it.
  m_StarIndicateText = need > 0 ? fmt::format("{}/{}", have, need) : T("fullStar");
  m_StarSlider = need > 0 ? Ratio(static_cast<double>(have), static_cast<double>(need)) : 1;
}

void HeroInfoTab::ShowTarget() {
  const auto* row = tableHeroSelecltRuleDao.GetById(m_curHero->heroId);
  if (!row) {
    // A gap in the tables is written into the text itself, so that it shows on the screen.
    m_TargetText = fmt::format("{} 未配置目标[tableHeroSelecltRule]", m_curHero->heroId);
    return;
  }
  const std::string rule = fmt::format("HeroSelecltRule_Class_{}", row->TargetSelectRuleSingle);
  const std::string words = TableTextBlo::GetModuleText(rule);
  m_TargetText = words.empty() ? "TextModule 表未配置描述文字" : words;
}

void HeroInfoTab::OnDetailClick() {
  if (m_curHero) m_detailPage->OnShowPopuleWindowClick(*m_curHero);
}

void HeroInfoTab::OnAddButtonClick() {
  if (!m_curHero) return;
  const bool growsByCards = m_curHero->heroQuality != msg::HeroQuality::ultrarare;
  // Too few fragments, or an ultrarare hero whatever its fragments, lead to the sources instead of
  // a request.
  if (m_StarSlider->Value() < 1 || !growsByCards) return m_detailPage->OnShowSourceWindow(*m_curHero);
  // A press while a request is still under way is dropped, so one growth is not asked for twice.
  if (growth.Done()) growth = Run(Grow(m_curHero));
}

// Takes its own share of the hero, which keeps it alive while waiting even if the tab has moved on
// to another.
Routine HeroInfoTab::Grow(std::shared_ptr<HeroData> hero) {
  const auto reply = co_await Ask(msg::CSHeroStarGrowth{.heroGuid = hero->heroGuid});
  // Without a reply, or with one for another hero, nothing changes.
  if (!reply || reply->heroGuid != hero->heroGuid) co_return;
  // The star comes from the reply and is not counted up here. It goes to the hero that was asked
  // for, while the redraw below shows the current one.
  hero->StarGrowth(reply->heroStarNum);
  RefreshData();
}
