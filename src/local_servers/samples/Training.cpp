#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "queries/TableNewRoleTrainBlo.h"
#include "tables/ItemStrings.h"

namespace sample::training {
using enum msg::NewHeroTrainOneKeyState;
constexpr int full = 5, levels = 5, spring = 1;

static msg::HeroNewTrainInfo& KindOf(msg::Hero& hero, int kind) {
  const auto found = Find(hero.newTrainInfos, &msg::HeroNewTrainInfo::trainType, kind);
  if (!found) throw Refusal{"There is no such training"};
  return *found;
}

struct Place {
  int level = 1, progress = 0;
};

static Place Reached(const msg::HeroNewTrainInfo& info, int page) {
  if (page == spring) return {info.spurtTrainLevel, info.spurtLevelProgress};
  for (int i = 0; i < std::ssize(info.strengthenLevelProgress); ++i)
    if (info.strengthenLevelProgress[i] < full) return {i + 1, info.strengthenLevelProgress[i]};
  return {levels, full};
}

// One exercise. At the spring a full level leads on to the next.
static int Exercise(Player& me, msg::Hero& hero, int kind, int page) {
  msg::HeroNewTrainInfo& info = KindOf(hero, kind);
  const Place place = Reached(info, page);
  if (place.level >= levels && place.progress >= full) return TRAIN_STATE_MAXpROGRESS;
  const auto* row = At(TableNewRoleTrainBlo::GetHeroTrainsByTypes(kind, page), place.level - 1);
  if (!row || hero.level < row->heroLevel) return TRAIN_STATE_NOLEVEL;
  const auto price = CommonMethod::ParseItemBase(row->costItems);
  if (!me.CanPay(price)) return TRAIN_STATE_NOITEM;
  me.Take(price);
  if (page != spring) {
    ++info.strengthenLevelProgress[place.level - 1];
  } else if (++info.spurtLevelProgress == full && place.level < levels) {
    ++info.spurtTrainLevel;
    info.spurtLevelProgress = 0;
  }
  return TRAIN_STATE_SUCCESS;
}

// The client counts the exercises itself, so it hears only what they have brought.
static void TellStrength(GameServer& server, Player& me, const msg::Hero& hero) {
  server.PushAfterReply(msg::SCSyncHeroBaseProp{{me.PropertiesOf(hero)}});
  me.Sync();
}

static void ServeExercises(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSNewHeroTrain& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    const int before = Reached(KindOf(hero, asked.trainType), asked.pageType).level;
    if (Exercise(me, hero, asked.trainType, asked.pageType) != TRAIN_STATE_SUCCESS)
      throw Refusal{"That cannot be trained now"};
    Place now = Reached(KindOf(hero, asked.trainType), asked.pageType);
    if (asked.pageType != spring && now.level != before) now = {before, full};
    TellStrength(server, me, hero);
    return msg::SCNewHeroTrain{.heroGuid = hero.guid,
                               .trainType = asked.trainType,
                               .trainLevel = now.level,
                               .progress = now.progress,
                               .pageType = asked.pageType};
  });
  server.Answer([&](const msg::CSNewHeroTrainOneKey& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    msg::SCNewHeroTrainOneKey reply{.heroGuid = hero.guid, .pageType = asked.pageType};
    for (const int kind : {1, 2, 3}) {
      const Place before = Reached(KindOf(hero, kind), asked.pageType);
      const int state = Exercise(me, hero, kind, asked.pageType);
      const Place after = Reached(KindOf(hero, kind), asked.pageType);
      reply.results.push_back(msg::NewHeroTrainOneKeyResult{.trainType = kind,
                                                            .oldLevel = before.level,
                                                            .oldProgress = before.progress,
                                                            .newLevel = after.level,
                                                            .newProgress = after.progress,
                                                            .state = state});
    }
    TellStrength(server, me, hero);
    return reply;
  });
}

static void ServeLessons(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSHeroTrainInherit& asked) {
    msg::Hero &teacher = me.HeroOf(asked.sourceHeroGuid), &pupil = me.HeroOf(asked.targetHeroGuid);
    std::swap(teacher.newTrainInfos, pupil.newTrainInfos);
    me.Sync(teacher);
    me.Sync(pupil);
    return msg::SCHeroTrainInherit{.sourceHeroGuid = teacher.guid, .targetHeroGuid = pupil.guid};
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeExercises(server);
  ServeLessons(server);
}};
}
