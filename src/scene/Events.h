#pragma once
#include "data/common/Arguments.h"
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

struct AutoPathResult;
class CopyBox;
class GameObj;
class Monster;
class Npc;
struct OnPlayerArrestStartEventArgs;
class Player;
class RectShape;
class Resource;
class SceneStaticObj;
struct TriggerMsg;
namespace msg {
struct MainRaidContidion;
struct SCOpenRunMapRaidBox;
struct SCSceneBattleResult;
struct SCUseSkill;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_PlayerEnterRunState{11};
inline constexpr GameEvent<> ChangeKillPlayerNum{16};
inline constexpr GameEvent<int> MazeFogRadius{17};
inline constexpr GameEvent<> On_SceneEntered{201};
inline constexpr GameEvent<> On_SceneDestroy{202};
inline constexpr GameEvent<> On_ScenePlayerModeChange{203};
inline constexpr GameEvent<> On_MainPlayerCreate{204};
inline constexpr GameEvent<> On_PlayerAutoPathStart{205};
inline constexpr GameEvent<> On_PlayerAutoPathEnd{206};
inline constexpr GameEvent<> On_PlayerAutoPathTargetChanged{207};
inline constexpr GameEvent<> On_PlayerAutoPathSubTargetChanged{208};
inline constexpr GameEvent<AutoPathResult> On_PlayerAutoPathTargetResult{209};
inline constexpr GameEvent<int64_t> On_PlayerTransfered{210};
inline constexpr GameEvent<OnPlayerArrestStartEventArgs> On_PlayerArrestStart{211};
inline constexpr GameEvent<> On_PlayerArrestEnd{212};
inline constexpr GameEvent<GameObj*> On_SceneObjectCreate{226};
inline constexpr GameEvent<int64_t> On_SceneObjectDestroy{227};
inline constexpr GameEvent<> On_ChangePlayerSelfModelId{230};
inline constexpr GameEvent<> On_ReceiveSCScenePreEnter{233};
inline constexpr GameEvent<Player*> On_ClickPlayer{300};
inline constexpr GameEvent<CopyBox*> On_ClickBox{301};
inline constexpr GameEvent<Npc*> On_ClickNpc{302};
inline constexpr GameEvent<Monster*> On_ClickMonster{303};
inline constexpr GameEvent<Resource*> On_ClickResource{304};
inline constexpr GameEvent<Player*> On_ClickPlayerLink2TownPage{305};
inline constexpr GameEvent<Player*> On_PlayerChangeIcon{306};
inline constexpr GameEvent<SceneStaticObj*> On_ClickSceneStaticObj{307};
inline constexpr GameEvent<SceneEventArgs> On_SE_ClickNpcOpenDialog{1000};
inline constexpr GameEvent<SceneEventArgs> On_Open_SeaAreaShop_Dialog{1001};
inline constexpr GameEvent<SceneEventArgs> On_SE_OpenPage{1100};
inline constexpr GameEvent<SceneEventArgs> On_SE_OpenDialog{1101};
inline constexpr GameEvent<SceneEventArgs> On_SE_OpenNpcDialog{1102};
inline constexpr GameEvent<SceneEventArgs> On_SE_ChallengeMonster{1103};
inline constexpr GameEvent<SceneEventArgs> On_SE_ChallengeTeamBoss{1104};
inline constexpr GameEvent<SceneEventArgs> On_SE_DialogTransferScene{1200};
inline constexpr GameEvent<SceneEventArgs> On_SE_MainRaid_DialogSelect{1201};
inline constexpr GameEvent<SceneEventArgs> On_SE_OnDialogRecoverAllHerosHp{1202};
inline constexpr GameEvent<SceneEventArgs> On_SE_OnClearDealLimit{1203};
inline constexpr GameEvent<SceneEventArgs> On_SE_OnClearIllegalMoney{1204};
inline constexpr GameEvent<SceneEventArgs> On_SE_OnQueryDealLimitTime{1205};
inline constexpr GameEvent<SceneEventArgs> ON_SE_ChallengeBountyBossMonster{1305};
inline constexpr GameEvent<SceneEventArgs> On_SE_ClickUnionNpcOpenDialog{1351};
inline constexpr GameEvent<SceneEventArgs> ON_SE_ClickTaskNpc{1352};
inline constexpr GameEvent<SceneEventArgs> ON_SE_AutoGoPath{1353};
inline constexpr GameEvent<SceneEventArgs> ON_SE_CompleteAllTask{1354};
inline constexpr GameEvent<SceneEventArgs> ON_SE_ClickAutoActionObj{1400};
inline constexpr GameEvent<SceneEventArgs> ON_SE_PlayActionAnime{1401};
inline constexpr GameEvent<SceneEventArgs> ON_SE_PlayChatBubble{1402};
inline constexpr GameEvent<SceneEventArgs> ON_SE_PlaySpecialSceneAction{1403};
inline constexpr GameEvent<msg::SCOpenRunMapRaidBox> ReceiveBoxOpenMessage{15000};
inline constexpr GameEvent<int64_t> RaidCopyConfireStartOneFight{15003};
inline constexpr GameEvent<std::vector<msg::Ref<msg::MainRaidContidion>>> ReceiveWinCondition{15005};
inline constexpr GameEvent<> AutoPathSuccess{15008};
inline constexpr GameEvent<> ON_BOT_NEXT{16004};
inline constexpr GameEvent<msg::SCSceneBattleResult> ON_BOT_BattleResult{16007};
inline constexpr GameEvent<bool> ON_BOT_AutoPath{16008};
inline constexpr GameEvent<bool> ON_BOT_Battle{16009};
inline constexpr GameEvent<int> ON_PlayerShop_DealLimitInfo{17600};
inline constexpr GameEvent<> ON_SceneCreateObjectFinish{18000};
inline constexpr GameEvent<int> CharactorJoin{22500};
inline constexpr GameEvent<int> CharactorLeave{22501};
inline constexpr GameEvent<TriggerMsg> On_TriggerMsg{24102};
inline constexpr GameEvent<int, int, std::string> On_MonsterSpawn{24108};
inline constexpr GameEvent<> On_MainRaid_SceneInit{24111};
inline constexpr GameEvent<std::string> On_UnitDataDelate{24112};
inline constexpr GameEvent<std::shared_ptr<RectShape>, bool> On_AirWallChange{24113};
inline constexpr GameEvent<std::string> On_HoldRole{24114};
inline constexpr GameEvent<std::string> On_CacheRole{24115};
inline constexpr GameEvent<std::string> On_ClickUnitObject{24119};
inline constexpr GameEvent<> On_Hit_Red_Screen{24120};
inline constexpr GameEvent<std::string, std::string> On_ScanningUnitTrigger{24122};
inline constexpr GameEvent<> On_Scanned_Effect{24123};
inline constexpr GameEvent<msg::SCUseSkill> ON_SA_SKILLSTATECHANGE{501401};
inline constexpr GameEvent<int> ON_SA_UPDATE_HP{501407};
inline constexpr GameEvent<> ON_SA_SPEED_UP_BEGIN{501410};
inline constexpr GameEvent<> ON_SA_SPEED_UP_END{501411};
inline constexpr GameEvent<> ON_SA_HOST_PLAYER_DEATH{501413};
inline constexpr GameEvent<std::string> ON_SA_HOST_PLAYER_NAME_CHANGED{501415};
inline constexpr GameEvent<bool> RIDE_MOUNT_STATE{501751};
inline constexpr GameEvent<> RIDE_MOUNT_PLAYER_STATE{501752};
inline constexpr GameEvent<> ON_SE_SceneResLoadFinish{501873};
}
