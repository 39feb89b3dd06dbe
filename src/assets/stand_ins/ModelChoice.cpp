/*
 * Decides which art model, look, id and height stand in for a resource. Paths, model ids and ships
 * are turned into a resource name and end in ForResource. It reads the model's row first, since
 * the later steps search other tables by the id found there. The model then comes from an art file
 * named outright, else from a word in the name, else from the table that uses the id, and at last
 * from a pawn. People also get traits for gender and age.
 */
#include "assets/stand_ins/ModelChoice.h"

#include "assets/stand_ins/NameWords.h"
#include "engine/art/ArtLibrary.h"
#include "tables/TableHero.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSceneInteractiveObj.h"
#include "tables/TableSceneMonster.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableSceneResourceDetail.h"
#include "tables/TableSceneTransformPoint.h"
#include "tables/TableScriptableModel.h"
#include "tables/TableShip.h"
#include "tables/TableWarChessUnitRewardBox.h"

namespace {
constexpr std::string_view person = "people/person";

struct ModelKind {
  std::string_view words, model, trait = "";
};
// Order matters, as the first row with a word in the name wins: "shipwright" must stand above
// "ship", and "pirate_ship" is read as a person unless a ship's row uses its id.
constexpr ModelKind modelKinds[] = {
    {"cage longzi", "open_sea/cage"},
    {"diver qianshui", "open_sea/diver"},
    {"shipwright npc folk villager merchant", person, "folk"},
    {"parrot bird", "monsters/parrot"},
    {"sailor hero pirate thief bandit guard", person, "hero"},
    {"crab", "monsters/crab"},
    {"squid octopus kraken jelly slime", "monsters/squid"},
    {"shark fish brute boss", "monsters/shark"},
    {"chest baoxiang treasure", "things/chest"},
    {"ship boat chuan", "ships/ship"},
    {"portal transfer gate chuansong", "things/portal"},
    {"island", "things/island"},
    {"herb flower plant", "things/herb"},
    {"wood log", "things/wood"},
    {"tree", "things/tree"},
    {"ore rock crystal mine", "things/ore"},
    {"house building tower fort _zt_", "things/building"},
    {"crate barrel box", "things/crate"},
};

struct PersonTrait {
  std::string_view words, trait;
};
// The underscore keeps "woman" from counting as a man when the rows are changed or reordered.
constexpr PersonTrait genders[] = {{"woman girl lady", "woman"}, {"_man boy", "man"}};
constexpr PersonTrait ages[] = {{"old_ _old elder", "old"}};

// The row of a table that uses the model, or null. An id of 0 means that no model row was found,
// and must not match rows that have no model either.
template <class Dao>
auto UserOf(const Dao& dao, int modelId) {
  const auto found = std::ranges::find(dao, modelId, [](const auto* row) { return row->modelId; });
  return found == dao.end() || modelId == 0 ? nullptr : *found;
}

// Tables are asked in order of precedence, and a simple model skips those of heroes, ships, people
// and monsters. Where a table doesn't tell the kinds apart, the seed does: 7 % 3 is 1, a squid. It
// depends on the name only, so a resource keeps its kind.
ModelKind KindByTable(int modelId, uint32_t seed, bool isSimple) {
  constexpr std::string_view monsters[] = {"monsters/crab", "monsters/squid", "monsters/shark"};
  constexpr std::string_view gathered[] = {"things/wood", "things/herb", "things/ore"};
  if (!isSimple && UserOf(tableHeroDao, modelId)) return {"", person, "hero"};
  if (!isSimple && UserOf(tableShipDao, modelId)) return {"", "ships/ship"};
  if (!isSimple && UserOf(tableSceneNpcDao, modelId)) return {"", person, "folk"};
  if (!isSimple && UserOf(tableSceneMonsterDao, modelId)) return {"", monsters[seed % 3]};
  if (UserOf(tableSceneResourceDetailDao, modelId)) return {"", gathered[seed % 3]};
  if (UserOf(tableSceneTransformPointDao, modelId)) return {"", "things/portal"};
  if (UserOf(tableWarChessUnitRewardBoxDao, modelId) || UserOf(tableSceneInteractiveObjDao, modelId)) {
    return {"", "things/chest"};
  }
  return isSimple ? ModelKind{"", "things/crate"} : ModelKind{"", person, "hero"};
}

void AddPersonTraits(ModelChoice& choice, std::string_view resource) {
  constexpr int female = 2;
  auto& traits = choice.look.traits;
  const TableHero* hero = UserOf(tableHeroDao, choice.modelId);
  const bool isOld = RowByWords(ages, resource) || (hero && hero->heroName.starts_with("Old "));
  if (const auto* named = RowByWords(genders, resource)) {
    traits.emplace_back(named->trait);
  } else {
    // With no word in the name, a hero's row decides, then the seed. An old person without a row
    // is a man, since isOld rules out the seed's choice.
    traits.emplace_back((hero ? hero->gender == female : !isOld && choice.look.seed % 2 == 0) ? "woman" : "man");
  }
  // The gender has just been added, so back() is that one. Only men get "old".
  if (isOld && traits.back() == "man") traits.emplace_back("old");
}

// Fills in the id and height of the first row that fits. If none does, both stay 0, and UserOf
// then finds no user.
void ReadModelRow(ModelChoice& choice, std::string_view resource, bool isSimple) {
  const auto take = [&](const auto* row) { choice.modelId = row->ModelId, choice.height = float(row->Height); };
  if (isSimple) {
    for (const auto* row : tableScriptableModelDao) {
      if (row->ModelResPath.substr(0, row->ModelResPath.find('/')) == resource) return take(row);
    }
  }
  for (const auto* row : tableSailorModelDao) {
    if (!isSimple && row->ModelRes == resource) return take(row);
  }
}
}

ModelChoice ModelChoice::ForPath(std::string_view path) {
  const auto steps = text::Split(path, "/");
  // The folder after the first slash names the resource, not the file:
  // "Models/crab_01/crab_01_anim" gives "crab_01". A path without a slash makes at() throw.
  return ForResource(std::string(steps.at(1)), text::SameIgnoringCase(steps[0], "SimpleModels"));
}

ModelChoice ModelChoice::ForModelId(int modelId) {
  const auto* row = tableSailorModelDao.GetById(modelId);
  // Without a row the bare number serves as the name. It holds none of the words, so such a model
  // normally ends as a person.
  return ForResource(row ? std::string(row->ModelRes) : std::to_string(modelId));
}

ModelChoice ModelChoice::ForShip(int modelId) {
  // The made-up name holds the word "ship", so an id without a row still becomes a ship.
  return tableSailorModelDao.GetById(modelId) ? ForModelId(modelId) : ForResource(fmt::format("ship_{}", modelId));
}

ModelChoice ModelChoice::ForResource(std::string resource, bool isSimple) {
  if (resource.ends_with("_l") || resource.ends_with("_d")) resource.resize(resource.size() - 2);  // plainer, wrecked
  ModelChoice choice;
  // Hashed after the ending is cut, so "crab_l" looks like "crab".
  choice.look.seed = art::Hash(resource);
  ReadModelRow(choice, resource, isSimple);

  // "file.model" names one of the art files outright.
  if (const std::string own = text::Replace(resource, ".", "/");
      own != resource && TheArt().Has(own.substr(0, own.rfind('/')))) {
    choice.model = TheArt().FindModel(own);
    // Returns before any traits are added. If the file is there but the model isn't found, the
    // words and tables below decide.
    if (choice.model) return choice;
  }
  const ModelKind* named = RowByWords(modelKinds, resource);
  // The words of the hero row are weak evidence: if a ship uses the id, the tables are asked
  // instead.
  const bool saysLittle = !named || (named->trait == "hero" && UserOf(tableShipDao, choice.modelId));
  const ModelKind kind = saysLittle ? KindByTable(choice.modelId, choice.look.seed, isSimple) : *named;
  choice.model = TheArt().FindModel(kind.model);
  if (!choice.model) choice.model = TheArt().FindModel("spare/pawn");
  choice.look.traits.emplace_back(kind.trait);
  if (kind.model == person) AddPersonTraits(choice, resource);
  if (kind.model == "ships/ship" && choice.height < 3) choice.height = 0;  // the height of its name plate, not its own
  return choice;
}
