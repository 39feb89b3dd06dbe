#pragma once

// Features that code asks for by type. Behind the first underscore stands the name of the switch; tables know more.
enum class ModuleSwitchType {
  Switch_DefaultAlways, Switch_Achievement, Switch_Title, Switch_Rank, Switch_Formation, Switch_Bag, Switch_Society,
  Switch_Communication, Switch_Informaiton, Switch_Welfare, Switch_Mall, Switch_Task, Switch_Recruit, Switch_Activity,
  Switch_DailyActivity, Switch_DailyTask, Switch_Raid, Switch_RaidSweep, Switch_SailLog, Switch_ActivityRaid,
  Switch_Field, Switch_Arena, Switch_Expedition, Switch_IntegralArena, Switch_Deal, Switch_LoginQueue,
  Switch_RankSwitch, Switch_UpRank, Switch_Team, Switch_AutoFight, Switch_DoubleSpeed, Switch_FourthLocation,
  Switch_FifthLocation, Switch_FaceToFace, Switch_PlayerShop, Switch_SystemMarket, Switch_SkillOpenSwitch,
  Switch_BloodyFight, Switch_Bot, Switch_Formations, Switch_Union, Switch_Train, Switch_StrongGuide,
  Switch_MakeMedicine, Switch_HeroActionEmoji, Switch_MonthCard, Switch_EquipTab, Switch_ShipSystem,
  Switch_RoadToTheStrong, Switch_LadderTopWar, Switch_DressingRoom, Switch_HeroAssist, Switch_PlayerReturnRecharge,
  Switch_WarChess, Switch_YearActivity, Switch_NavigationPass, Switch_Kra, Switch_CatchAction, Switch_ResetHeroExp,
  Switch_SkillSimulate, Switch_HomeLand, Switch_FashionEquip, Switch_HeroPromote, Switch_PlayerCollection,
  Switch_KraPlace, Switch_Partner, Switch_TeamBossActivity, Switch_NewSeaFight, Switch_SeaAreaBattle,
  Switch_NewPromotion, Switch_RelicSeekBao, Switch_UltimateChallenge, Switch_FairPlay, Switch_Refine,
  Switch_FairPlayFinal, Switch_GameSpeedChange, Switch_DecorateFrame, Switch_ModuleActivity, Switch_AllianceFetters,
  Switch_FightManeuver, Switch_ScrollsSystem, Switch_EastCollapse, Switch_SwitchCard, Switch_DemoHeroSwitch,
  Switch_Food, Switch_GemRefine, Switch_ServerChallenge
};
