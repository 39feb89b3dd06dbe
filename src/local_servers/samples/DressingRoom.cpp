#include "base/Cells.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Belongings.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/World.h"
#include "protocol/fashion.h"
#include "protocol/scene.h"
#include "protocol/titles.h"
#include "tables/ItemStrings.h"
#include "tables/TableHeroFashion.h"
#include "tables/TablePersonalityModel.h"
#include "tables/TableSceneMounts.h"

namespace sample::dressing_room {
using Ids = std::set<int>;

// What the sample player owns and wears, by fashion.
struct Wardrobe {
  Ids owned{}, worn{}, equipped{}, figures{};
  int shown = 0;   // outside, in place of the captain
  int figure = 0;  // comes before all else

  static const TableHeroFashion& RowOf(int fashionId) {
    const auto* row = tableHeroFashionDao.GetById(fashionId);
    if (!row) throw Refusal{"No tailor knows this outfit."};
    return *row;
  }
  void Own(int fashionId) const {
    if (RowOf(fashionId).isDefault == 0 && !owned.contains(fashionId)) throw Refusal{"This outfit is not yours yet."};
  }
  int WornBy(int heroId) const {
    const auto isTheirs = [&](int fashionId) {
      return FieldOr(tableHeroFashionDao.GetById(fashionId), &TableHeroFashion::heroId, 0) == heroId;
    };
    const auto found = std::ranges::find_if(worn, isTheirs);
    return found == worn.end() ? 0 : *found;
  }
  void Wear(int fashionId) {
    const auto& row = RowOf(fashionId);
    worn.erase(WornBy(row.heroId));
    if (row.isDefault == 0) worn.insert(fashionId);
  }
  void Strengthen(const msg::Hero& hero, Gains& gains) const {  // by the outfits that were chosen for it
    for (const int fashionId : equipped) {
      const auto* row = tableHeroFashionDao.GetById(fashionId);
      if (row && row->heroId == hero.heroId) gains.Add(row->propAdd);
    }
  }
  std::pair<int, int> Seen(int captain) const {  // the hero, and their outfit
    const int outfit = figure != 0 ? figure : shown;
    return outfit != 0 ? std::pair(+RowOf(outfit).heroId, outfit) : std::pair(captain, WornBy(captain));
  }
  msg::FashionInfo Info(int fashionId) const {
    return {.id = 7'000'000 + fashionId,
            .fashionId = fashionId,
            .isOnHero = worn.contains(fashionId),
            .isOnPlayer = fashionId == shown,
            .isEquipHero = equipped.contains(fashionId)};
  }
  msg::PersonalityInfo FigureInfo(int fashionId) const {
    using enum msg::PersonalityState;
    return {fashionId, fashionId == figure ? EQUIP : figures.contains(fashionId) ? HAVE : NOT_HAVE};
  }
};

// Everybody around sees the change at once.
static void ShowInTown(GameServer& server, const Wardrobe& wardrobe) {
  const auto& me = PlayerOf(server);
  auto& seen = server.Shared<Figure>();
  for (const auto& hero : me.heroes) hero->fashionId = wardrobe.WornBy(hero->heroId);
  std::tie(seen.heroId, seen.fashionId) = wardrobe.Seen(me.Display().modelId);
  seen.mountId = 0;
  using enum msg::SceneProType;
  server.PushAfterReply(msg::SCSceneProUpdate{
      .guid = me.info.playerId,
      .pros = {msg::ScenePro{.proType = HERO_ID, .intValue = seen.heroId},
               msg::ScenePro{.proType = FASHION_ID, .intValue = seen.fashionId}, msg::ScenePro{.proType = MOUNT_ID}}});
}

static void ServeMounts(GameServer& server) {
  WorldOf(server).atEntry.push_back([&] {
    auto& seen = server.Shared<Figure>();
    const auto barred = FieldOr(tableSceneMountsDao.GetById(seen.mountId), &TableSceneMounts::sceneLimit, {});
    if (std::ranges::count(Numbers<int>(barred), WorldOf(server).sceneId) > 0) seen.mountId = 0;
  });
  server.Answer([&](const msg::CSChangeMountState& asked) {
    auto& seen = server.Shared<Figure>();
    const auto* outfit = tableHeroFashionDao.GetById(seen.fashionId);
    seen.mountId = asked.state == 1 && outfit ? +outfit->mountId : 0;
    const msg::ScenePro mount{.proType = msg::SceneProType::MOUNT_ID, .intValue = seen.mountId};
    server.Push(msg::SCSceneProUpdate{.guid = PlayerOf(server).info.playerId, .pros = {mount}});
  });
}

static void ServeFashions(GameServer& server, Wardrobe& wardrobe) {
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::FashionShow, "1"}}}); });
  server.Show([&](const msg::CSGetFashionInfo&) {
    msg::SCGetFashionInfo all{.onPlayerFashion = msg::FashionInfo{.fashionId = wardrobe.shown}};
    for (const int fashionId : wardrobe.owned) all.infos.push_back(wardrobe.Info(fashionId));
    return all;
  });
  server.Answer([&](const msg::CSUnlockFashion& asked) {
    if (!wardrobe.owned.insert(asked.fashionId).second) throw Refusal{"It hangs in your wardrobe already."};
    PlayerOf(server).Take(CommonMethod::ParseItemBase(Wardrobe::RowOf(asked.fashionId).cost));
    PlayerOf(server).Give(Money(msg::ItemBaseType::FASHION_COIN, 50));
    return msg::SCUnlockFashion{wardrobe.Info(asked.fashionId)};
  });
  server.Answer([&](const msg::CSOnHeroFashion& asked) {
    wardrobe.Own(asked.fashionId);
    wardrobe.Wear(asked.fashionId);
    ShowInTown(server, wardrobe);
    return msg::SCOnHeroFashion{};
  });
  server.Answer([&](const msg::CSOnPlayerFashion& asked) {
    if (asked.fashionId != 0) wardrobe.Own(asked.fashionId);
    wardrobe.shown = asked.fashionId;
    ShowInTown(server, wardrobe);
    return msg::SCOnPlayerFashion{};
  });
  server.Answer([&](const msg::CSEquipHeroFashion& asked) {
    wardrobe.Own(asked.fashionId);
    wardrobe.equipped.insert(asked.fashionId);
    PlayerOf(server).SyncStrength();
    return msg::SCEquipHeroFashion{};
  });
  server.Answer([&](const msg::CSUnEquipHeroFashion& asked) {
    wardrobe.equipped.erase(asked.fashionId);
    PlayerOf(server).SyncStrength();
    return msg::SCUnEquipHeroFashion{};
  });
}

static void ServeFigures(GameServer& server, Wardrobe& wardrobe) {
  server.Show([&](const msg::CSPersonalityInfo&) {
    msg::SCPersonalityInfo all;
    for (const auto* row : tablePersonalityModelDao)
      all.personalityDatas.push_back(wardrobe.FigureInfo(row->fashionId));
    return all;
  });
  server.Answer([&](const msg::CSUnlockPersonality& asked) {
    const auto* row = tablePersonalityModelDao.GetById(asked.id);
    if (!row) throw Refusal{"Nobody looks like that."};
    if (!wardrobe.figures.insert(asked.id).second) throw Refusal{"You have this mask already."};
    PlayerOf(server).Take(CommonMethod::ParseItemBase(row->unlockItem));
    return msg::SCUnlockPersonality{wardrobe.FigureInfo(asked.id)};
  });
  server.Answer([&](const msg::CSUsePersonality& asked) {
    if (!wardrobe.figures.contains(asked.id)) throw Refusal{"You have no such mask."};
    const int before = std::exchange(wardrobe.figure, asked.isUse ? +asked.id : 0);
    ShowInTown(server, wardrobe);
    msg::SCUsePersonality changed{.personalityDatas = {wardrobe.FigureInfo(asked.id)}};
    if (before != 0 && before != asked.id) changed.personalityDatas.push_back(wardrobe.FigureInfo(before));
    return changed;
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& wardrobe = server.Keep(
      "wardrobe",
      Past(server, Wardrobe{.owned = {1120012, 1110012, 1130022}, .equipped = {1120012}, .figures = {1120013}}));
  PlayerOf(server).strengthens.push_back(
      [&](const msg::Hero& hero, Gains& gains) { wardrobe.Strengthen(hero, gains); });
  auto& has = server.Shared<Belongings>().has;
  has[Belongings::Outfit] = [&](int fashionId) { return wardrobe.owned.contains(fashionId); };
  has[Belongings::Mask] = [&](int fashionId) { return wardrobe.figures.contains(fashionId); };
  ServeFashions(server, wardrobe);
  ServeMounts(server);
  ServeFigures(server, wardrobe);
}};
}
