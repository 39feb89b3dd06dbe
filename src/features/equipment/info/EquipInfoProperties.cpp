/*
 * Fills the card's property sections from equipData and hides those that have nothing to show.
 * ShowProperties runs through main, static, random, extra, gem and suit properties. Most rows go
 * through ShowValue, which chooses between a plain value and one with its rolled bounds. Where
 * campareDataCache is set, rows are also marked against the earlier state of the piece. After an
 * identification, PlayIdendityAni reveals the filled rows one at a time, so it has to run after
 * them.
 */
#include "base/OrderedMap.h"
#include "base/Parse.h"
#include "common/Sounds.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/equipment/properties/RefinePropValue.h"
#include "features/equipment/refine/RefinePageTools.h"
#include "features/equipment/upgrade/EquipLevelJumpUtility.h"
#include "features/equipment/upgrade/EquipUpgradeUtility.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/TableEquipLevelUpdate.h"
#include "tables/TableGem.h"

using CommonMethod::GetPropIsPercent;

namespace {
// The last one counts.
double NumberIn(const PropValues& props, int propId) {
  // Stays 0 if the property is missing, so a comparison then counts the whole new value as a gain.
  double number = 0;
  for (const auto& prop : props)
    if (prop->propId == propId) number = prop->propValue;
  return number;
}

// Adds up what each promotion step reached so far gives to one property. At promoteLevel 2, steps
// 1, 2 and 3 giving 5, 7 and 9 make 5 + 7 = 12.
double PromotionOf(const EquipData& equip, int propId) {
  double sum = 0;
  for (const auto* row : tableEquipLevelUpdateDao) {
    if (row->updateType != 2 || row->level > equip.promoteLevel) continue;
    const auto added = EquipUpgradeUtility::GetPromotePropDicByLevel(row->level, equip.equipType);
    const auto found = added.find(propId);
    if (found != added.end()) sum += found->second;
  }
  return sum;
}

// A property may be there twice, each time with bounds of its own.
msg::Ref<msg::PropValueLimit> LimitOf(const PropLimits& limits, const msg::PropValue& prop) {
  using Limit = msg::PropValueLimit;
  // Bounds with the same id and the same value come first, then any with the id. If property 7 has
  // bounds for the values 10 and 15, a 15 finds its own, while a 12 falls back on an entry for 7.
  // The result may be null, and callers then show no bounds.
  const auto own = Find(limits, &Limit::propId, prop.propId, &Limit::propValue, prop.propValue);
  return own ? own : Find(limits, &Limit::propId, prop.propId);
}

struct GemEffect {
  double sum = 0;
  bool isPercent = false;
};

// "Damage to beasts;5%|Gold from fights;20": what gems with the same effect give is added up.
OrderedMap<std::string, GemEffect> EffectsOf(const std::vector<msg::Ref<msg::Hole>>& holes) {
  OrderedMap<std::string, GemEffect> effects;
  for (const auto& hole : holes) {
    const auto* gem = hole->gemId > 0 ? tableGemDao.GetById(hole->gemId) : nullptr;
    if (!gem || gem->buffDesc.empty()) continue;
    const std::string words = TableTextBlo::TransferText(gem->buffDesc);
    for (const auto part : text::Split(std::string_view(words), "|")) {
      const auto pieces = text::Split(part, ";");
      const bool isPercent = pieces.size() == 2 && pieces[1].ends_with('%');
      // isPercent counts as 1 here and cuts off the sign: "5%" gives 5 and "20" gives 20. A part
      // that is not a name and a number leaves the value empty; it is logged and skipped, and the
      // other parts still count.
      const auto value =
          pieces.size() == 2 ? text::Parse<double>(pieces[1].substr(0, pieces[1].size() - isPercent)) : std::nullopt;
      if (!value) {
        Log::Warning("Gem BuffDesc Error:{}", hole->gemId);
        continue;
      }
      const std::string name(pieces[0]);
      // The first entry for a name decides whether its sum carries a percent sign. The test must
      // come before the indexing, which creates the entry.
      if (!effects.Has(name)) effects[name].isPercent = isPercent;
      effects[name].sum += *value;
    }
  }
  return effects;
}
}

void EquipInfo::ShowProperties() {
  ShowMainProps();
  ShowStaticProps();
  ShowRandomProps();
  ShowExtraProps();
  ShowGems();
  ShowSuit();
}

void EquipInfo::ShowValue(Row& row, const msg::PropValue& prop, const PropLimits* limits, bool hasPlus,
                          double promoted) const {
  const bool isPercent = GetPropIsPercent(prop.propId);
  const double value = Row::GetPropValue(isPercent, prop.propValue);
  // Bounds appear if sliders are switched on, the caller passed limits, and one of them fits.
  // hasPlus has no effect in that case. Otherwise the row is told to hide its bounds, as it may
  // have shown another piece before.
  const auto limit = usePropValueItemWithSlider && limits ? LimitOf(*limits, prop) : nullptr;
  if (limit) return row.SetKeyValue(*limit, value, isPercent, promoted);
  row.HideLimits();
  row.SetKeyValue(prop.propId, value, isPercent, hasPlus, promoted);
}

void EquipInfo::ShowMainProps() {
  const EquipData& equip = *equipData;
  baseProp->SetActive(!equip.mainProps.empty());
  const auto worn = currentHero ? currentHero->GetEquipByType(equip.dictData->equipPosition) : nullptr;
  baseRow.Show(equip.mainProps, [&](Row& row, const auto& prop) {
    const int id = prop->propId;
    ShowValue(row, *prop, &equip.mainPropsLimit, true, PromotionOf(equip, id));
    // An unidentified piece shows its main values but is compared with nothing. For the others
    // there are two separate comparisons: with what the hero wears in that position, where an
    // empty position counts as 0, and with the earlier state of the piece. Both use the stored
    // values, without the promotion.
    if (!equip.IsIdentify) return;
    if (currentHero)
      row.CompareBaseProp(worn ? NumberIn(worn->mainProps, id) : 0, prop->propValue, GetPropIsPercent(id));
    if (campareDataCache)
      row.CompareReIdentityBaseProp(NumberIn(campareDataCache->mainProps, id), prop->propValue, GetPropIsPercent(id));
  });
}

void EquipInfo::ShowStaticProps() {
  const EquipData& equip = *equipData;
  staticWordProp->SetActive(!equip.staticProps.empty());
  staticRow.Show(equip.staticProps, [&](Row& row, const auto& prop) {
    // A copy, because the preview shows 0 and must not write that into the piece itself.
    msg::PropValue shown = *prop;
    if (param.isPokedexPreview) shown.propValue = 0;
    ShowValue(row, shown, &equip.staticPropsLimit, false);
    if (campareDataCache && !param.isPokedexPreview && equip.IsIdentify)
      row.CompareReIdentityBaseProp(NumberIn(campareDataCache->staticProps, prop->propId), prop->propValue,
                                    GetPropIsPercent(prop->propId));
  });
}

void EquipInfo::ShowRandomProps() {
  const EquipData& equip = *equipData;
  // An unidentified piece gets empty lists, which leaves no rolled rows and keeps its rolled
  // properties from being shown.
  const PropValues none;
  const PropValues &rare = equip.IsIdentify ? equip.rareProps : none,
                   &random = equip.IsIdentify ? equip.randProps : none;
  const auto compare = [&](Row& row, const msg::PropValue& prop) {
    if (!campareDataCache) return;
    // A property may have moved between rare and random, so both old lists are searched, the rare
    // one first. If it was absent there and 12 among the random ones, 12 is the value compared
    // with.
    const double asRare = NumberIn(campareDataCache->rareProps, prop.propId);
    const double before = asRare != 0 ? asRare : NumberIn(campareDataCache->randProps, prop.propId);
    row.CompareReIdentityBaseProp(before, prop.propValue, GetPropIsPercent(prop.propId));
  };
  rareRow.Show(rare, [&](Row& row, const auto& prop) {
    const bool isPercent = GetPropIsPercent(prop->propId);
    const double value = Row::GetPropValue(isPercent, prop->propValue);
    const std::string name = CommonMethod::GetPropertyName(prop->propId) + " " + T("rareProp");
    constexpr const char* purple = "<color='#8f28b1'>{0}</color>";
    const auto limit = usePropValueItemWithSlider ? LimitOf(equip.rarePropsLimit, *prop) : nullptr;
    // Done for both branches, so that old bounds are gone before new ones are set.
    row.HideLimits();
    if (limit) {
      row.SetKeyValue(*limit, name, value, isPercent, purple);
    } else {
      row.SetKeyValue(name, value, isPercent, purple);
    }
    compare(row, *prop);
  });
  randomRow.Show(random, [&](Row& row, const auto& prop) {
    ShowValue(row, *prop, &equip.randPropsLimit, false);
    compare(row, *prop);
  });
  randomWordProp->SetActive(equip.dictData->isStatic == 1 && (!rare.empty() || !random.empty()));
  unKonwRandomWord->SetActive(!equip.IsIdentify);
}

void EquipInfo::ShowExtraProps() {
  const EquipData& equip = *equipData;
  const bool isClassic = Account().isClassicServer;
  // One of the two lists is empty by design: a classic server shows levels, any other shows plain
  // values. Properties without a name are dropped.
  const auto named = isClassic ? PropValues() : All(equip.extraAttr, [](const msg::PropValue& prop) {
    return !CommonMethod::GetPropertyName(prop.propId).empty();
  });
  const auto levels = isClassic ? RefinePageTools::GetExtraAtterDicNew(equip.extraAttr, equip.equipType, equip.equipId)
                                : RefinePageTools::Levels();
  extraRow.Show(named, [&](Row& row, const auto& prop) { ShowValue(row, *prop, nullptr, true); });
  extraLevel.Show(levels,
                  [](ExtraAttrLevelItem& item, const auto& entry) { item.RefreshUI(entry.first, entry.second); });
  extraAttr->SetActive(!named.empty() || !levels.Empty());
}

void EquipInfo::ShowGems() {
  constexpr int hidden = 56;
  // The hidden property does not count for the section either: if the gems give nothing else and
  // have no effects, the section stays off.
  const auto props = All(equipData->GetGemProperty(), [](const msg::PropValue& prop) { return prop.propId != hidden; });
  const auto effects = EffectsOf(equipData->holes);
  gemRow.Show(props, [&](Row& row, const auto& prop) { ShowValue(row, *prop, nullptr, true); });
  gemEffectRow.Show(effects, [](Row& row, const auto& effect) {
    row.HideLimits();
    // Two gems with 5% and 3% of the same effect make one row with "+8%".
    row.SetKeyValue(effect.first, "+" + text::Of(effect.second.sum) + (effect.second.isPercent ? "%" : ""));
  });
  gemProp->SetActive(!props.empty() || !effects.Empty());
}

void EquipInfo::ShowSuit() {
  const int suitId = equipData->dictData->suitId;
  // No suit, or a piece that EquipLevelJumpUtility reports as jumped, gives no steps and hides the
  // section. The return below also protects steps.front(), which needs at least one.
  auto steps = suitId == 0 || EquipLevelJumpUtility::IsEquipLevelJumped(*equipData)
                   ? std::vector<TableEquipSuit*>()
                   : All(tableEquipSuitDao, &TableEquipSuit::suitId, suitId);
  outfitProp->SetActive(!steps.empty());
  if (!outfitProp->Active()) return;
  // Sorted so that the lines go from the fewest pieces to the most; the title then comes from the
  // lowest step.
  SortBy(steps, &TableEquipSuit::suitNum);
  outfitTitle = T("outfitProp", TableTextBlo::TransferText(steps.front()->name));
  const int active = equipData->GetActiveSuitCount();
  std::vector<std::string> lines;
  for (const auto* step : steps) {
    if (step->buffDesc.empty()) continue;
    const auto ways = text::Split(step->buffDesc, "$");  // by the old rules of skills, and by the new
    const std::string words = TableTextBlo::TransferText(Me().isNewServerHeroSkill ? ways.back() : ways.front());
    // A step is lit once enough pieces are active: with 3 active, the step for 2 is lit and the
    // step for 4 is not.
    lines.push_back(fmt::format("<color='{}'>{} {}</color>", active < step->suitNum ? "#877c76" : "#ba3901",
                                T("outfitAdd", step->suitNum), words));
  }
  outfitText = text::Join(lines, "\n");
}

// What was unknown comes up line by line, and the suit at last.
Routine EquipInfo::PlayIdendityAni() {
  // Kept to compare with equipData after each pause; the handles tell in the same way whether a
  // row still exists.
  const auto identified = equipData;
  std::vector<Handle<Node>> rows;
  for (const auto* cell : {&baseRow, &staticRow, &randomRow})
    for (const auto& row : cell->Shown()) rows.emplace_back(row->node);
  if (outfitProp->Active()) rows.emplace_back(*outfitProp);
  // All rows are hidden before the first pause, so that none is seen ahead of its turn.
  for (const auto& row : rows) row->SetActive(false);
  scrollRect->SetPosition(Axis::Vertical, 1);
  for (const auto& row : rows) {
    co_await Seconds(0.1f);
    if (!row || equipData != identified) co_return;  // the rows show another piece by now
    row->SetActive(true);
    // Compares addresses, so the loop must go by reference. With the last row the list moves to
    // the other end from where it started.
    if (&row == &rows.back()) scrollRect->SetPosition(Axis::Vertical, 0);
    CommonMethod::PlayUIAudio("Identify_item");
  }
}
