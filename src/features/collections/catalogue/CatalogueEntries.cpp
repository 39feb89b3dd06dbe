#include "features/collections/catalogue/CatalogueEntries.h"

#include "base/Cells.h"
#include "base/OrderedMap.h"
#include "data/formations/ArrayData.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/catalogue/CatalogueTexts.h"
#include "features/collections/catalogue/TargetStates.h"
#include "features/collections/TableQXDexDescriptionBlo.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableFormationPosBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "queries/TableQXDexBlo.h"
#include "queries/TableShipBlo.h"
#include "queries/TableTitleBlo.h"
#include "tables/TableItem.h"
#include "tables/TableMedal.h"
#include "tables/TablePersonalityModel.h"
#include "ui/kit/Dress.h"

using enum ContentType;
using enum ActiveStateType;

namespace {
struct Source {
  const TableQXDex& row;
  int id;  // of the thing that the entry is about
  const TargetStates& states;
};

void ShowPicture(ItemData& item, TextureType type, std::string_view name) {
  item.textureType = type;
  item.picture = name;
}

void DescribeSummary(ItemData& item, const Source& source) {
  static const std::map<ContentType, std::string_view> pictures = {{CHARACTER, "UI_shiji_zonglan01"},
                                                                   {SHIP, "ship"},
                                                                   {TITLE, "crown"},
                                                                   {EQUIPMENT, "sword"},
                                                                   {FORMATION, "formation"},
                                                                   {FASHION, "fashion"},
                                                                   {PERSONALITY, "mask"},
                                                                   {HeroActionPictorial, "film"},
                                                                   {MemoryPhoto, "photo"},
                                                                   {Medal, "medal"}};
  item.summarised = ContentType{source.id};
  const auto picture = pictures.find(item.summarised);
  if (picture != pictures.end()) ShowPicture(item, TextureType::BG_PICTURE, picture->second);
}

void DescribeHero(ItemData& item, const Source& source) {
  const auto hero = Role().GetHeroData(source.id);
  item.isGray = !hero || !hero->isHave;
  if (!hero) return;
  item.title = hero->GetHeroName();
  ShowPicture(item, TextureType::HERO2D, hero->GetHeroIcon());
}

void DescribeShip(ItemData& item, const Source& source) {
  item.isGray = !source.states.IsListed(source.row);
  if (const auto* ship = TableShipBlo::GetTableShip(source.id))
    ShowPicture(item, TextureType::SHIP, fmt::format("{}_1", ship->shipIcon));
}

void DescribeTitle(ItemData& item, const Source& source) { item.picture = TableTitleBlo::GetTitleIconById(source.id); }

void DescribeSuit(ItemData& item, const Source& source) {
  enum { Equipment = 2 };
  item.alienation = source.states.GetEquipmentAlienation(source.row);
  item.isGray = false;
  for (const auto& [kind, id] : Cells<int, int>(source.row.Targets)) {
    if (kind != Equipment) continue;
    const auto* piece = TableEquipmentBlo::GetTableEquip(id);
    item.pieces.push_back(
        {std::string(FieldOr(piece, &TableEquipment::icon, "")), source.states.IsCollected(source.row, id)});
  }
}

void DescribeFormation(ItemData& item, const Source& source) {
  const auto formation = Role().GetArrayDataById(source.id);
  item.isGray = !formation || !formation->isUnlock;
  item.positions = TableFormationPosBlo::GetPosByID(source.id);
}

void DescribeByCondition(ItemData& item) { item.description = item.subItemDatas.front().condition; }
void DescribeByTitle(ItemData& item) { item.description = text::Format(dress::Caption("获取{0}"), item.title); }

void DescribeFashion(ItemData& item, const Source& source) {
  DescribeByCondition(item);
  const auto* fashion = TableHeroFashionBlo::GetTableFashion(source.id);
  const auto cost = Numbers(FieldOr(fashion, &TableHeroFashion::cost, ""));
  const auto* material = cost.size() > 1 ? tableItemDao.GetById(cost[1]) : nullptr;
  if (material) ShowPicture(item, TextureType::ITEM, material->icon);
}

void DescribeActionPicture(ItemData& item, const Source&) { DescribeByTitle(item); }

void DescribeFigure(ItemData& item, const Source& source) {
  DescribeByCondition(item);
  item.isGray = false;
  if (const auto* figure = tablePersonalityModelDao.GetById(source.id))
    ShowPicture(item, TextureType::HERO2D, figure->heroicon);
}

void DescribePhoto(ItemData& item, const Source&) {
  DescribeByTitle(item);
  item.isGray = false;
  item.isLocked = item.state == UNABLE_TO_ACTIVATE;
  ShowPicture(item, TextureType::MemoryPhoto, "photo");
}

void DescribeMedal(ItemData& item, const Source& source) {
  DescribeByCondition(item);
  item.isGray = false;
  if (const auto* medal = tableMedalDao.GetById(source.id)) ShowPicture(item, TextureType::Medal, medal->medalIcon);
}

enum class Activation { ByTarget, Whole };

struct Category {
  ContentType type;
  int kind;  // of what its rows name
  Activation activation;
  void (*describe)(ItemData& item, const Source& source);
};
constexpr Category categories[] = {
    {ALL, 0, Activation::ByTarget, &DescribeSummary},
    {CHARACTER, 1, Activation::ByTarget, &DescribeHero},
    {SHIP, 3, Activation::ByTarget, &DescribeShip},
    {TITLE, 4, Activation::Whole, &DescribeTitle},
    {EQUIPMENT, 2, Activation::Whole, &DescribeSuit},
    {FORMATION, 5, Activation::ByTarget, &DescribeFormation},
    {FASHION, 6, Activation::Whole, &DescribeFashion},
    {HeroActionPictorial, 7, Activation::Whole, &DescribeActionPicture},
    {PERSONALITY, 8, Activation::Whole, &DescribeFigure},
    {MemoryPhoto, 12, Activation::Whole, &DescribePhoto},
    {Medal, 13, Activation::Whole, &DescribeMedal},
};

void AddTarget(ItemData& item, const TableQXDex& row, const TargetStates& states) {
  const auto state = states.GetItemState(row);
  item.subItemDatas.push_back(
      {.id = row.ID,
       .condition = CatalogueTexts::GetConditionText(TableQXDexDescriptionBlo::GetDescription(row.ConditionID), row),
       .property = CatalogueTexts::GetPropText(row),
       .state = state});
  ++item.totalActivationProgress;
  item.totalActivationValue += row.Reward2;
  if (state != ACTIVE) return;
  ++item.activationProgress;
  item.activationValue += row.Reward2;
}

ItemDataPtr MakeEntry(const Category& category, const std::vector<const TableQXDex*>& rows,
                      const TargetStates& states) {
  const TableQXDex& first = *rows.front();
  auto item = std::make_shared<ItemData>(ItemData{.id = first.ID, .tag = std::string(first.Targets)});
  item->title = first.Expand;
  if (category.type == ALL) {
    const auto* summary = states.Summary(first);
    if (!summary) return nullptr;
    item->activationProgress = summary->curProgress;
    item->totalActivationProgress = summary->totalProgress;
  } else {
    for (const auto* row : rows) AddTarget(*item, *row, states);
    item->state = item->subItemDatas.front().state;
    item->property = item->subItemDatas.front().property;
    item->isWhole = category.activation == Activation::Whole;
    item->isGray = item->state == UNABLE_TO_ACTIVATE;
  }
  const auto things = Cells<int, int>(first.Targets);
  const auto named = std::ranges::find(things, category.kind, [](const auto& thing) { return std::get<0>(thing); });
  category.describe(*item, {first, named == things.end() ? 0 : std::get<1>(*named), states});
  return item;
}

// Rows that name the same things are targets of one entry.
using RowsByTargets = OrderedMap<std::string, std::vector<const TableQXDex*>>;

CatalogueEntries::Items ProcessInfo(const Category& category, const RowsByTargets& rows, const TargetStates& states) {
  CatalogueEntries::Items items;
  for (const auto& [targets, group] : rows) {
    if (auto item = MakeEntry(category, group, states)) items.push_back(std::move(item));
  }
  return items;
}
}

void CatalogueEntries::FillParamDict(const msg::SCGetAllUnitAchievementInfos& records) {
  m_ParamDict.clear();
  std::map<int, RowsByTargets> rows;
  for (const auto* row : TableQXDexBlo::GetAllVisible()) rows[row->Type][std::string(row->Targets)].push_back(row);
  const TargetStates states{records};
  for (const Category& category : categories) {
    const auto found = rows.find(static_cast<int>(category.type));
    const bool isClosed =
        category.type == HeroActionPictorial && !SwitchManager::Instance().GetSwitchStates("HeroActionPictorial");
    if (found == rows.end() || isClosed) continue;
    m_ParamDict[category.type] = ProcessInfo(category, found->second, states);
    SortItemData(category.type);
  }
}

const CatalogueEntries::Items* CatalogueEntries::ItemsOf(ContentType type) const {
  const auto found = m_ParamDict.find(type);
  return found == m_ParamDict.end() ? nullptr : &found->second;
}

void CatalogueEntries::SortItemData(ContentType type) {
  const auto found = m_ParamDict.find(type);
  if (found == m_ParamDict.end()) return;
  const bool isByState = type == TITLE || type == FASHION || type == HeroActionPictorial || type == EQUIPMENT;
  std::ranges::sort(found->second, {}, [&](const ItemDataPtr& item) {
    return std::tuple(!item->alienation, isByState ? Order(item->state) : item->red() ? 0 : 1, item->id);
  });
}

bool CatalogueEntries::GetRedPointActive(ContentType type) const {
  const auto* items = ItemsOf(type);
  return items && std::ranges::any_of(*items, [](const ItemDataPtr& item) { return item->red(); });
}

bool CatalogueEntries::HasRedTarget() const {
  return std::ranges::any_of(m_ParamDict, [this](const auto& category) { return GetRedPointActive(category.first); });
}

bool CatalogueEntries::Activate(const TableQXDex& row, bool alienation) {
  const auto* items = ItemsOf(ContentType{row.Type});
  const auto item = items ? Find(*items, &ItemData::tag, row.Targets) : nullptr;
  auto* target = item ? item->Target(row.ID) : nullptr;
  if (!target || target->state == ACTIVE) return false;
  item->state = target->state = ACTIVE;
  ++item->activationProgress;
  item->activationValue += row.Reward2;
  if (!item->pieces.empty()) item->alienation = alienation;
  if (!item->red()) item->fold = true;
  return true;
}

void CatalogueEntries::AddToSummary(ContentType type, int value) {
  const auto* summaries = ItemsOf(ALL);
  const auto summary = summaries ? Find(*summaries, &ItemData::summarised, type) : nullptr;
  if (summary) summary->activationProgress += value;
}
