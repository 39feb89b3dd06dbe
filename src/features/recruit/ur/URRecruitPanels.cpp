#include "features/recruit/ur/URRecruitPanels.h"

#include "base/Cells.h"
#include "data/common/Qualities.h"
#include "data/items/ItemLooks.h"
#include "features/recruit/ur/TableURRecruitBlo.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/recruit.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<URRecruitHeroDetailPanel> urHeroDetailEntry{"URRecruit/HeroDetailsPanel", PopUp};
static PageClass<URRecruitPreviewPanel> urPreviewEntry{"URRecruit/PreviewPanel", PopUp};
static PageClass<URRecruitRecordPanel> urRecordEntry{"URRecruit/RecordPanel", PopUp};
static PageClass<URRecruitRewardPanel> urRewardEntry{"URRecruit/RewardPanel", PopUp};

void URRecruitHeroDetailPanel::Sample() { URRecruitData::Instance().info = msg::URRecruitInfo{.heroId = 114004}; }

void URRecruitHeroDetailPanel::DoOpen() {
  QXPage::DoOpen();
  const int hero = URRecruitData::Instance().HeroId();
  HeroName = std::string(TableHeroBlo::GetHeroName(hero));
  ShowFace(*HeroIcon, TableHeroBlo::GetHeroDefaultIcon(hero));
  const auto* row = TableURRecruitBlo::GetHeroInfoById(hero);
  if (!row) return Item.Show(std::vector<int>(), [](URRecruitHeroInfoItem&, int) {});
  HeroStyle = std::string(row->heroStyle);
  HeroAttackTarget = std::string(row->heroAttackTarget);
  HeroAbility = std::string(row->heroAbility);
  HeroGroup = std::string(row->heroGroupId);
  Item.Show(Numbers(row->skillAddIntro), [](URRecruitHeroInfoItem& item, int skill) {
    const auto* intro = TableURRecruitBlo::GetSkillInfoById(skill);
    item.node.SetActive(intro);
    if (!intro) return;
    item.skillName = std::string(intro->skillName);
    item.skillIcon = intro->skillIcon;
    item.skillInstro = std::string(intro->skillDesc);
  });
}

void URRecruitPreviewItem::SetData(const msg::ItemBase& entry, bool isChanceUp) {
  Up->SetActive(isChanceUp);
  mask->SetActive(false);
  if (HeroKit) {
    const auto* row = TableHeroBlo::GetTableHero(entry.id);
    ShowFace(*HeroKit, FieldOr(row, &TableHero::heroPaint, ""));
    Name = std::string(TableHeroBlo::GetHeroName(entry.id));
    Quality = row ? std::string(CommonMethod::HeroQualityToString(row->quality)) : "";
  } else if (Icon) {
    Icon->SetData(entry.id, entry.type, CommonIcon::NoCount, {});
    Name = CommonMethod::GetCommonName(entry.id, entry.type);
    Quality = entry.num > 0 ? fmt::format("x{}", entry.num) : "";
  }
}

void URRecruitPreviewItem::SetSpecilItem(const boxRecruitPreShow& entry) {
  if (!entry.herosShow || !Icon) return;
  SetData(*entry.herosShow, false);
  mask->SetActive(entry.isGet == 1);
}

URRecruitPreviewPanelParam URRecruitPreviewPanel::Sample() {
  URRecruitPreviewPanelParam param{.upHeroIds = {114001}};
  for (const int hero : {112001, 114001, 112003, 112005, 114004}) param.heros.push_back(msg::ItemBase{.id = hero});
  for (const int item : {214011, 215005, 215001, 211002})
    param.items.push_back(msg::ItemBase{.id = item, .type = msg::ItemBaseType::ITEM, .num = 2});
  return param;
}

void URRecruitPreviewPanel::DoOpen() {
  QXPage::DoOpen();
  auto param = Param<URRecruitPreviewPanelParam>();
  const auto isUp = [&](const auto& hero) { return std::ranges::count(param.upHeroIds, hero->id) > 0; };
  std::ranges::stable_partition(param.heros, isUp);
  Hero.Show(param.heros, [&](URRecruitPreviewItem& item, const auto& hero) { item.SetData(*hero, isUp(hero)); });
  Item.Show(param.items, [](URRecruitPreviewItem& item, const auto& entry) { item.SetData(*entry, false); });
  heroTab->SetQuiet(true);
  ShowHeroes(true);
}

void URRecruitPreviewPanel::ShowHeroes(bool isOn) {
  HeroList->SetActive(isOn);
  ItemList->SetActive(!isOn);
}

void URRecruitRecordItem::Show(const msg::ItemBase& item, int64_t javaTime) {
  constexpr int heroCard = 7;
  const auto* row = TableItemBlo::GetTableItem(item.id);
  const auto* hero =
      row && row->itemSubType == heroCard ? TableHeroBlo::GetTableHero(text::ParseOr(row->extendParams, 0)) : nullptr;
  Name = T("URRecruit_Record", CommonMethod::GetCommonName(item.id, item.type), item.num);
  SSR = hero ? std::string(CommonMethod::HeroQualityToString(hero->quality)) : "";
  Time = ServerTimerTool::Java2CSTimeLocale(javaTime).Text();
  const bool isRarest = hero && hero->quality == msg::HeroQuality::ultrarare;
  for (auto* text : {&Name, &SSR, &Time}) (*text)->SetColor(isRarest ? Color{1, 0, 0, 1} : Color{0, 0, 0, 1});
}

URRecruitRecordPanelParam URRecruitRecordPanel::Sample() {
  URRecruitRecordPanelParam param{.allCount = 3};
  for (const int id : {310001, 215001, 215005}) {
    param.records.push_back(
        msg::URRecruitRecord{.ids = {msg::ItemBase{.id = id, .type = msg::ItemBaseType::ITEM, .num = 2}},
                             .time = ServerTimerTool::CurrentUTCJavaTime()});
  }
  return param;
}

void URRecruitRecordPanel::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<URRecruitRecordPanelParam>();
  std::vector<std::pair<msg::Ref<msg::ItemBase>, int64_t>> lines;
  for (const auto& record : param.records | std::views::reverse)
    for (const auto& item : record->ids | std::views::reverse) lines.emplace_back(item, record->time);
  Content.Show(lines, [](URRecruitRecordItem& item, const auto& line) { item.Show(*line.first, line.second); });
  const auto& info = URRecruitData::Instance().info;
  allRecordCount = T("URRecruit_RecordAllCount", info ? int{info->allDoTimes} : param.allCount);
}

void URRecruitRewardItem::SetData(const URRecruitReward& reward) {
  Item.Show(CommonMethod::ParseItemBase(reward.config->reward),
            [](CommonIcon& icon, const auto& item) { icon.SetData(item->id, item->type, item->num, {}); });
  DoTimes = T("URRecruit_DoTimes", reward.config->doTimes);
  Have->SetActive(reward.hasGets);
}

URRecruitRewardPanelParam URRecruitRewardPanel::Sample() {
  return {URRecruitData::Instance().CurrentRewardProgressConfig()};
}

void URRecruitRewardPanel::DoOpen() {
  QXPage::DoOpen();
  Item.Show(Param<URRecruitRewardPanelParam>().rewards,
            [](URRecruitRewardItem& item, const URRecruitReward& reward) { item.SetData(reward); });
}
