/*
 * Answers the requests to make, take apart and combine things. The handlers for a single product
 * find its table row, take the whole price and then give the product, so a refused count leaves
 * the player unchanged. Recipes also train a skill and may cost a wage. The quick variants collect
 * a list of products instead and let `CombineAll` make as many as the player's things allow.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Skills.h"
#include "tables/ItemStrings.h"
#include "tables/TableGem.h"
#include "tables/TableItemCombine.h"
#include "tables/TableLifeSkillDecompose.h"
#include "tables/TableLifeSkillLevel.h"
#include "tables/TableLifeSystemMaker.h"

namespace sample::workshops {
using msg::LifeSkillType::LIFE_COMPOSE_MEDICINE, msg::ItemBaseType::ENERGY;

// Callers pass the result on to `Take` or `Give`, so a count outside 1 to 1000 is refused before
// that call. Three times a price of 2000 gives 6000.
static Things Times(Things things, int times) {
  if (times < 1 || times > 1000) throw Refusal{"That is not possible."};
  for (auto& thing : things) thing = msg::ItemBase{.id = thing->id, .type = thing->type, .num = thing->num * times};
  return things;
}

static Things Sum(std::initializer_list<std::string_view> lists, int energy) {
  Things all{Money(ENERGY, energy)};
  for (const auto list : lists) std::ranges::copy(CommonMethod::ParseItemBase(list), std::back_inserter(all));
  return all;
}

// What others take for their work.
static std::string_view WageOf(Skills& skills, std::string_view TableLifeSkillLevel::* wage, bool isEntrust) {
  // The row goes by the level in LIFE_COMPOSE_MEDICINE, for taking things apart as well, and
  // `wage` picks the column. The wage is empty without entrusting or without a row for the level.
  const int level = skills.byType[LIFE_COMPOSE_MEDICINE].level;
  const auto* row = isEntrust ? First(tableLifeSkillLevelDao.GetByTwoIndex(LIFE_COMPOSE_MEDICINE, level)) : nullptr;
  return row ? row->*wage : "";
}

static msg::LifeItem RecipeOf(const TableLifeSystemMaker& row) {
  return {.dictId = row.id,
          .receivedItem = Item(row.getItem),
          .generalItems = CommonMethod::ParseItemBase(row.generalCost),
          .specialItems = CommonMethod::ParseItemBase(row.specialCost),
          .energyCost = Money(ENERGY, row.costEnergy),
          .needSkillLevel = row.skillLevel,
          .itemSubLevel = row.itemSubLevel};
}

// As often as the player's things last.
static void CombineAll(Player& me, int productId, std::string_view price) {
  const Things needs = CommonMethod::ParseItemBase(price);
  // With nothing to limit it, `times` would stay at 1000 and the products would come free.
  if (needs.empty()) return;
  int64_t times = 1000;
  // The scarcest need decides, and the floor of 1 avoids a division by zero. With 10 held and 3
  // needed, 10 / 3 makes 3 products and leaves 1 over.
  for (const auto& need : needs) times = std::min(times, me.Count(*need) / std::max(need->num, 1));
  if (times < 1) return;
  me.Take(Times(needs, static_cast<int>(times)));
  me.Give(Item(productId, static_cast<int>(times)));
}

// What there is more of afterwards: the rest was used up on the way.
struct Product {
  int id;
  // Owned, since the gem prices are formatted on the spot and no table keeps them.
  std::string price;
};
static Things CombineAll(Player& me, const std::vector<Product>& products) {
  std::map<int, int64_t> before;
  for (const Product& product : products) before[product.id] = me.Count(Item(product.id));
  // The order matters: a later product can use up an earlier one. From 9 gems at 3 each come 3 of
  // the next kind, and from those 1 of the third; the second has no net gain, so only the third is
  // reported.
  for (const Product& product : products) CombineAll(me, product.id, product.price);
  Things gained;
  for (const auto& [id, count] : before) {
    if (const int64_t more = me.Count(Item(id)) - count; more > 0) gained.push_back(Item(id, static_cast<int>(more)));
  }
  return gained;
}

static void ServeRecipes(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& skills = SkillsOf(server);
  server.Show([&](const msg::CSGetComposeList& asked) {
    msg::SCGetComposeList list{.lifeSkill = skills.byType[asked.skillType]};
    for (const auto* row : tableLifeSystemMakerDao)
      if (row->skillType == asked.skillType) list.itemList.push_back(RecipeOf(*row));
    return list;
  });
  server.Answer([&](const msg::CSComposeItem& asked) {
    const auto* row = tableLifeSystemMakerDao.GetById(asked.dictId);
    if (!row) throw Refusal{"Nobody knows this recipe."};
    const auto wage = WageOf(skills, &TableLifeSkillLevel::medicineEntrustCost, asked.isEntrust);
    // The wage is paid per piece like the rest: 4 pieces at 10 energy cost 40.
    me.Take(Times(Sum({row->generalCost, row->specialCost, wage}, row->costEnergy), asked.num));
    const msg::ItemBase made = Item(row->getItem, asked.num);
    me.Give(made);
    const int exp = row->addExp * asked.num;
    if (row->skillType == LIFE_COMPOSE_MEDICINE) server.Shared<Deeds>().Note(Deeds::Brew, asked.num);
    return msg::SCComposeItem{made, skills.Practise(row->skillType, exp), exp};
  });
  server.Answer([&](const msg::CSDecomposeItem& asked) {
    const auto* row = tableLifeSkillDecomposeDao.GetById(asked.targetId);
    if (!row) throw Refusal{"This cannot be taken apart."};
    const auto wage = WageOf(skills, &TableLifeSkillLevel::decomposeEntrustCost, asked.isEntrust);
    me.Take(Times(Sum({row->costItems, wage}, row->costEnergy), asked.num));
    const int exp = row->addExp * asked.num;
    return msg::SCDecomposeItem{1, me.Give(Times(CommonMethod::ParseItemBase(row->rewards), asked.num)),
                                skills.Practise(row->skillType, exp), exp};
  });
}

static void ServeCombining(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGemCombine& asked) {
    // The asked gem is the product; the row found is the gem it is made from, three of which join
    // the price.
    const auto* source = Find(tableGemDao, &TableGem::asSource, asked.gemId);
    if (!source) throw Refusal{"No gem becomes this one."};
    Things price = CommonMethod::ParseItemBase(source->otherCost);
    price.push_back(Item(source->gemId, 3));
    me.Take(price);
    me.Give(Item(asked.gemId));
    return msg::SCGemCombine{Item(asked.gemId)};
  });
  server.Answer([&](const msg::CSItemCombine& asked) {
    const auto* row = tableItemCombineDao.GetById(asked.itemId);
    if (!row) throw Refusal{"This cannot be made."};
    const auto* gem = tableGemDao.GetById(asked.itemId);
    me.Take(Times(Sum({row->needItems, gem ? gem->otherCost : ""}, 0), asked.num));
    me.Give(Item(asked.itemId, asked.num));
    return msg::SCItemCombine{asked.itemId, asked.num};
  });
  server.Answer([&](const msg::CSItemQuickCombine& asked) {
    std::vector<Product> products;
    for (const auto* row : tableItemCombineDao) {
      // An empty `combineTypes` makes nothing, unlike an empty `gemTypes` below, which means all.
      const bool isMeant = std::ranges::count(asked.combineTypes, row->combineType) > 0 && row->level > 1;
      if (isMeant && row->level <= asked.maxCombineLevel)
        products.push_back({row->itemId, std::string(row->needItems)});
    }
    return msg::SCItemQuickCombine{CombineAll(me, products)};
  });
  server.Answer([&](const msg::CSGemQuickCombine& asked) {
    std::vector<Product> products;
    for (const auto* gem : tableGemDao) {
      const bool isMeant = asked.gemTypes.empty() || std::ranges::count(asked.gemTypes, gem->type) > 0;
      // The row is the source here and not the product, so its level must lie below the maximum;
      // gems without `asSource` become nothing.
      if (isMeant && gem->level < asked.maxCombineLevel && gem->asSource > 0)
        products.push_back({gem->asSource, fmt::format("1001,{},3", gem->gemId)});
    }
    return msg::SCGemQuickCombine{CombineAll(me, products)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  // Static, because `std::max` takes it by reference when this function has long returned.
  static constexpr int64_t rested = 2500;
  server.EachDay([&] {
    // 1800 becomes 2500, while 3100 stays.
    me.money[ENERGY] = std::max(me.money[ENERGY], rested);
    me.Sync();
  });
  ServeRecipes(server);
  ServeCombining(server);
}};
}
