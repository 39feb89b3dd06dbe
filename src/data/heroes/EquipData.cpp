/*
 * Builds equipment records from a server item or from a table row, then answers questions about
 * suits, holes, gems, refining and properties. Both routes end in ReadRow, which may leave
 * dictData null, so later queries check it or fall back through FieldOr. Property questions run
 * through one chain: GetAllProps joins the lists, GetEquipAttribute sums them by property id, and
 * GetPropValue and IsHaveProp read the sums. Gem bonuses stay apart in gemPropertyDic and do not
 * enter that chain.
 */
#include "data/heroes/EquipData.h"

#include "base/Cells.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "data/heroes/HeroData.h"
#include "data/heroes/ScoreProperties.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableEquipRefineBlo.h"
#include "tables/TableEquipBaseProp.h"
#include "tables/TableEquipLevelUpdate.h"
#include "tables/TableEquipmentHoleExpand.h"
#include "tables/TableEquipResonance.h"
#include "tables/TableGem.h"
#include "tables/TableTextBlo.h"

using enum msg::HeroPropEnum;
using enum msg::HoleState;
using enum msg::ItemBaseType;

EquipData::EquipData(msg::Ref<msg::Item> item, HeroData* hero) { InitData(item, hero); }

void EquipData::InitData(const msg::Ref<msg::Item>& item, HeroData* hero) {
  owner = hero;
  RefreshEquipData(item);
}

// Can be called again on a living record; owner is left alone. When the item carries no equip
// part, the property lists, holes and levels keep their former values, while type, id, binding and
// table row are still replaced.
void EquipData::RefreshEquipData(const msg::Ref<msg::Item>& item) {
  originalItem = item;
  if (item->equip) {
    const msg::Equipment& equip = *item->equip;
    mainProps = equip.mainProps;
    staticProps = equip.staticProps;
    randProps = equip.randProps;
    rareProps = equip.rareProps;
    mainPropsLimit = equip.mainPropValueLimit;
    staticPropsLimit = equip.staticPropValueLimit;
    randPropsLimit = equip.randPropValueLimit;
    rarePropsLimit = equip.rarePropValueLimit;
    extraAttr = equip.extraAttr;
    holes = equip.holes;
    IsIdentify = equip.identify == 1;
    refineFailCount = equip.refineFailCount;
    refineCardIds = equip.refineCards;
    refineLevel = equip.refineLevel;
    equipLevel = equip.equipLevel;
    equipScore = equip.score;
    promoteLevel = equip.promoteLevel;
    resonanceLevel = equip.resonanceLevel;
    upgradeLevel = equip.upgradeLevel;
    isInPreset = equip.isPreset > 0;
  }
  itemType = item->itemType;
  equipId = item->itemId;
  IsBind = item->bind;
  equipUid = item->itemGuid;
  ReadRow(item->itemId);
}

// An unknown id sets dictData to null but leaves quality, useLevel and equipType as they were.
void EquipData::ReadRow(int id) {
  dictData = TableEquipmentBlo::GetTableEquip(id);
  if (!dictData) return;  // a piece that this client does not know shows as it came
  quality = static_cast<EquipQuality>(dictData->equipQuality);
  useLevel = dictData->useLevel;
  equipType = dictData->equipPosition;
  relateHeroId = TableEquipmentBlo::GetEquipUpgradeHeroIdByEquipId(dictData->equipId);
  isUREquip = dictData->isUREquip;
}

// Only a preview of type EQUIPMENT_STATIC starts identified, so a plain EQUIPMENT preview reports
// no suit and no refine row. Other item types keep just their id and type.
EquipData::EquipData(int id, int type) : equipId(id), itemType(type), IsIdentify(type == EQUIPMENT_STATIC) {
  if (type != EQUIPMENT && type != EQUIPMENT_STATIC) return;
  ReadRow(id);
  // Set ahead of the null check, so a preview without a table row has these levels too.
  equipLevel = 100;
  upgradeLevel = 1;
  if (!dictData) return;
  IsBind = dictData->bindType == 1;
  if (type == EQUIPMENT_STATIC) {
    SetDictStaticProp(dictData->mainPropId, mainProps);
    SetDictStaticProp(dictData->staticPropId, staticProps);
    SetDictStaticProp(dictData->randPropId, randProps);
  } else {
    // These two lists get property types without values, since SetDictProp fills in propId alone;
    // randProps stays empty for this kind of preview.
    SetDictProp(dictData->mainPropId, mainProps);
    SetDictProp(dictData->staticPropId, staticProps);
  }
}

// The text holds ids of TableEquipBaseProp rows, and each row supplies the real property type. A
// piece that is not a number becomes id 0. An id without a row is logged and still adds an entry
// with propId 0, so there is one entry for each piece.
void EquipData::SetDictProp(std::string_view text, PropValues& list) {
  if (text.empty()) return;
  for (const auto piece : text::Split(text, ",")) {
    const int id = ToInt(text::Parse<double>(piece).value_or(0));
    const auto* row = tableEquipBasePropDao.GetById(id);
    if (!row) Log::Error("ErrorId:{}", id);
    list.push_back(msg::PropValue{.propId = row ? row->propType : 0});
  }
}

// Here the text already pairs a property type with its value, so no lookup in the base property
// table is needed. Entries are appended and the list is not cleared first.
void EquipData::SetDictStaticProp(std::string_view text, PropValues& list) {
  for (const auto& [id, value] : Cells<int, int>(text)) {
    list.push_back(msg::PropValue{.propId = id, .propValue = static_cast<double>(value)});
  }
}

int EquipData::GetEquipSuitId() const { return IsIdentify ? FieldOr(dictData, &TableEquipment::suitId, 0) : 0; }

std::vector<int> EquipData::GetSuitEquipIds() const {
  if (!IsIdentify || !dictData) return {};
  return Each(All(TableEquipmentBlo::GetAllEquipments(), &TableEquipment::suitId, dictData->suitId),
              &TableEquipment::equipId);
}

// Counts worn pieces, not distinct ids: two worn pieces with the same equipId from the suit add 2.
// An unidentified piece has an empty suit list and so gets 0.
int EquipData::GetActiveSuitCount() const {
  if (!owner) return 0;
  const auto suit = GetSuitEquipIds();
  return static_cast<int>(std::ranges::count_if(
      owner->GetAllEquips(), [&](const auto& equip) { return std::ranges::find(suit, equip->equipId) != suit.end(); }));
}

bool EquipData::CanResonance() const {
  return Find(tableEquipResonanceDao, &TableEquipResonance::equipId, equipId) != nullptr;
}

bool EquipData::IsHaveGemInInHole(int index) const {
  const auto hole = At(holes, index);
  return hole && hole->gemId > 0;
}
bool EquipData::IsHaveGem() const {
  return std::ranges::any_of(holes, [](const auto& hole) { return hole->gemId > 0; });
}
// A place without a hole record reads as NOTOPEN, the same as a hole that exists but is closed.
int EquipData::GetHoleState(int index) const {
  const auto hole = At(holes, index);
  return hole ? hole->state : NOTOPEN;
}

// The two callers overlap on USEROPEN. With one NOTOPEN, one USEROPEN and two EXPANDOPEN holes,
// PunchHoleNum gives 3 and GetEquipmentDefaultHole gives 2.
static int CountHoles(const std::vector<msg::Ref<msg::Hole>>& holes, int state, int orState) {
  return static_cast<int>(
      std::ranges::count_if(holes, [=](const auto& hole) { return hole->state == state || hole->state == orState; }));
}
int EquipData::PunchHoleNum() const { return CountHoles(holes, USEROPEN, EXPANDOPEN); }
int EquipData::GetEquipmentDefaultHole() const { return CountHoles(holes, NOTOPEN, USEROPEN); }

// Counts hole records whatever their state. With a maximum of 4, three records allow another and
// four do not; a piece without a row in the table cannot expand.
bool EquipData::IsCanContinueExpandHole() const {
  const auto* row = First(tableEquipmentHoleExpandDao.GetByOneIndex(equipId));
  return row && std::ssize(holes) < row->maxExtendHoleNum;
}

// Clearing first keeps repeated calls from adding the same gems twice. Empty holes and gems
// without a table row contribute nothing.
void EquipData::UpdateEquipGemsAttribute() {
  gemPropertyDic.clear();
  for (const auto& hole : holes) {
    const auto* gem = hole->gemId > 0 ? tableGemDao.GetById(hole->gemId) : nullptr;
    if (gem) AddAttribute(gem->addProp, gemPropertyDic);
  }
}

// Adds to what the map already holds, with a new key starting at 0: values 5 and 7 for one
// property end as 12.
void EquipData::AddAttribute(std::string_view addProps, std::map<int, double>& properties) {
  for (const auto& [id, value] : Cells<int, double>(addProps)) properties[id] += value;
}

// Recounts the gems on each call, which is why it is not const. The list comes out in rising
// property id, the order of the map.
PropValues EquipData::GetGemProperty() {
  UpdateEquipGemsAttribute();
  PropValues list;
  for (const auto& [id, value] : gemPropertyDic) list.push_back(msg::PropValue{.propId = id, .propValue = value});
  return list;
}

// An EXPANDOPEN hole without a gem does not count as work, unlike one in state USEROPEN.
static bool Worked(int refineLevel, const std::vector<msg::Ref<msg::Hole>>& holes) {
  return refineLevel > 0 ||
         std::ranges::any_of(holes, [](const auto& hole) { return hole->state == USEROPEN || hole->gemId > 0; });
}
bool EquipData::IsImprove() const { return Worked(refineLevel, holes); }
bool EquipData::IsImprove(const msg::Equipment& equipment) { return Worked(equipment.refineLevel, equipment.holes); }

// The row for the promotion level and the cap for position and use level both limit refining, and
// the lower one wins: 12 against 10 gives 10. A missing row gives 0, which makes
// IsCanContinueRefine answer false.
int EquipData::GetMaxRefineLevel() const {
  const int cap = TableEquipRefineBlo::GetMaxShowLevel(FieldOr(dictData, &TableEquipment::equipPosition, 0), useLevel);
  const auto* row = Find(tableEquipLevelUpdateDao, &TableEquipLevelUpdate::updateType, 2, &TableEquipLevelUpdate::level,
                         promoteLevel);
  if (row) return std::min(row->refineLevel, cap);
  Log::Error("表EquipLevelUpdate中找不到对应晋升顶级的条目：{}", promoteLevel);
  return 0;
}

bool EquipData::CanPromote() const { return FieldOr(dictData, &TableEquipment::canPromote, 0) == 1; }

TableEquipRefine* EquipData::GetRefineDict() const {
  if (!IsIdentify || !dictData) return nullptr;
  return TableEquipRefineBlo::GetByPosAndRefineLevel(dictData->equipPosition, refineLevel);
}

// Judges the level being aimed at: at level 4 with a maximum of 5 it reads the row of level 5 and
// compares its needed use level with this piece.
bool EquipData::IsCanContinueRefine() const {
  if (!dictData || refineLevel >= GetMaxRefineLevel()) return false;
  const auto* next = TableEquipRefineBlo::GetByPosAndRefineLevel(dictData->equipPosition, refineLevel + 1);
  return next && useLevel >= next->needEquipUseLv;
}

PropValues EquipData::GetAllProps() const {
  PropValues all;
  for (const auto* list : {&mainProps, &staticProps, &randProps, &rareProps, &extraAttr}) {
    all.insert(all.end(), list->begin(), list->end());
  }
  return all;
}

// The same property may stand in several lists, so values are added up: 30 in mainProps and 12 in
// randProps give 42.
std::map<int, double> EquipData::GetEquipAttribute() const {
  std::map<int, double> sums;
  for (const auto& prop : GetAllProps()) sums[prop->propId] += prop->propValue;
  return sums;
}

// Turns the finished sum into an integer once, so fractions from separate lists can add up first:
// 0.5 and 0.5 count as 1.
int64_t EquipData::GetPropValue(int propType) const {
  const auto sums = GetEquipAttribute();
  const auto found = sums.find(propType);
  return found == sums.end() ? 0 : ToInt<int64_t>(found->second);
}

// When propId is the score half of a pair, the other half is converted into score and added: 50
// score and 2 of the property give 50 + 2 * scoreOfOne.
int64_t EquipData::GetTransPropNum(int propId) const {
  const auto* pair = Find(scoreProperties, &ScoreProperty::score, propId);
  return GetPropValue(propId) + (pair ? GetPropValue(pair->property) * scoreOfOne : 0);
}

bool EquipData::IsHaveProp(int propType) const {
  const auto sums = GetEquipAttribute();
  // Only the presence of a key matters here, not its value. lower_bound finds the smallest key not
  // below from, so one comparison with to settles it: keys 3 and 9 against the range 5 to 8 yield
  // 9, hence false.
  const auto any = [&](int from, int to) {
    const auto first = sums.lower_bound(from);
    return first != sums.end() && first->first <= to;
  };
  if (propType == whole && any(poison, whole)) return true;
  if (propType == antiwhole && any(antipoison, antiwhole)) return true;
  return GetTransPropNum(propType) > 0;
}

// Types count from 1 and the array from 0, so type 3 reads keys[2], the ring. Type 0, as left by
// an unknown row, gives an empty name.
std::string EquipData::GetEquipCategoryName() const {
  static constexpr std::string_view keys[] = {"weapon", "headdress", "ring", "necklace"};
  return equipType >= 1 && equipType <= 4 ? T(keys[equipType - 1]) : "";
}
