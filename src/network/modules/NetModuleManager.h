#pragma once
#include "network/modules/Modules.h"

// What each feature hears from the server from the login on. A feature enters itself in its source file:
//   static const NetModule adsModule{NetModule::Ads, [] { AdsDataManager::Instance().Register(); }};
// A `LoginData` that only hears needs no slot.
struct NetModule {
  enum Slot {
    BaseEvents = 1,
    Arena,
    Battle,
    SyncHandler,
    GameSetting,
    Bag,
    Team,
    Plot,
    Task,
    Friends,
    Face2FaceDeal,
    NetSceneReference,
    Title,
    Chat,
    Ladder,
    MysteriousSea,
    Recruit,
    SkillActiveListener,
    Buffs,
    ActivityData,
    WildPvp,
    Bot,
    BountyHunt,
    ModuleOpenState,
    RedPoint,
    Timer,
    NetStat,
    FightReplay,
    LiftBan,
    BloodyFight,
    Morale,
    SkillTrain,
    Boss,
    Union,
    Prison,
    Ads,
    DominateSea,
    NewLuckyCard,
    Trade,
    DriftBottle,
    PlayerDiscussPvp,
    Recharge,
    EnterGameNotice,
    LadderCompetition,
    AutoChess,
    SecretPlaceFight,
    ExploreFight,
    SeaTreasure,
    ForceWindow,
    SeaArea,
    ShipTrade,
    FormationOperate,
    CombineItem,
    LadderCompetitionBase,
    DressingRoom,
    YearActivity,
    SpringActivity,
    FindItem,
    SkipNewUser,
    HomeLand,
    PokedexReview,
    Partner,
    MedalModel,
    TeamBossActivity,
    URRecruit,
  };
  NetModule(Slot slot, Module::Action start, Module::Action stop,
            std::source_location place = std::source_location::current());
};

class NetModuleManager {
 public:
  static void InitializeAllModules();
  static void UnInitializeAllModules();
  static bool IsInitialized();
};
