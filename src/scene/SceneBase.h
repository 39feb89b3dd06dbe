#pragma once
#include <set>

#include "base/Any.h"
#include "base/Hearing.h"
#include "base/maths/Vectors.h"
#include "base/Scope.h"
#include "data/common/Arguments.h"
#include "engine/routines/Routine.h"
#include "protocol/Enumerations.h"

class GameObj;
class IScenePage;
class Monster;
class Node;
class Npc;
class Player;
class RectShape;
class Story;
struct StoryMessage;
struct TableSceneClient;

namespace msg {
struct SCSceneInit;
}

enum SceneState {
  SceneState_Invalid,
  SceneState_Loading,
  SceneState_Initialize,
  SceneState_LogicRun,
  SceneState_Destroy
};

// One visit of the player to a map, from `Init` to `Destroy`; the same object serves the next visit to a map of its
// type. What it hears ends with the visit. docs/scenes.md tells the order of things.
class SceneBase : public Object, public Hearing {
 public:
  int SceneID = 0, LineID = 0;
  msg::SceneMapTypeEnum SceneType = msg::SceneMapTypeEnum::MAP_INVAILD;
  std::string SceneName;
  const TableSceneClient* SceneData = nullptr;
  SceneState sceneState = SceneState_Invalid;
  Handle<Node> SceneObjectRoot;  // of the map
  bool EnableTaskProcessing = true, EnableTaskAutomation = true, EnableTaskUIEffet = true;

  Scope& Lasting() { return lasting; }

  // SceneBase.cpp: its life.
  virtual void Init(const TableSceneClient& row, Any extra);
  virtual void PreEnter();
  void BeginLoad();
  void OnSceneInit(const msg::SCSceneInit& objects);
  bool AwaitsEnter() const { return sceneState == SceneState_Initialize && hasAskedToEnter && !isInterrupted; }
  bool TakesObjects() const { return sceneState == SceneState_Initialize || sceneState == SceneState_LogicRun; }
  virtual void Enter(int lineId);
  bool HasEntered() const { return hasEntered; }  // its pages are up
  bool IsBehindBattle() const { return isBehindBattle; }
  virtual void Update();
  virtual void LateUpdate() {}
  virtual void FixedUpdate() {}
  virtual void Destroy();  // a second call does nothing
  void GiveUp();           // it cannot be entered: all that is left is the way back to the login

  bool CheckSCMeshMd5(std::string_view md5) const;
  bool HasAirWall() const { return !airWalls.empty(); }
  const std::vector<std::shared_ptr<RectShape>>& GetAirWallEnumerator() const { return airWalls; }

  // SceneBasePages.cpp: what lies over it.
  virtual std::string_view PageName() const { return {}; }
  void ShowTownPage(bool show, bool useHideTween = true, bool immediately = false);
  void HideUIEffect();
  void RegisterJoyStick();
  void UnRegisterJoyStick();

  // SceneBaseClicks.cpp: what the player's finger does.
  virtual void OnJoystickMoveStart();
  virtual void OnJoystickMove(Vec2 groundDirection);
  virtual void OnJoystickMoveEnd();
  virtual void OnClickNpc(Npc* npc);
  virtual void OnClickMonster(Monster* monster);
  void PlayerFightChcek(Player& player);

 protected:
  virtual const TableSceneClient& Map() const { return *SceneData; }  // whose ground and houses are shown
  virtual void OnResourcesLoaded();                                   // asks the server for the objects
  virtual void PostEnter();
  virtual bool KeepsLoadingScreen() const { return false; }
  virtual void HandlePlayerInfoToolInited(bool isFirstEnterScene);
  virtual void OnStart();  // unless a fight has to be joined again
  virtual void OnBeginBattle();
  virtual void LoadUI();
  virtual void UnloadUI();  // twice does no harm
  virtual void OpenScenePage();
  bool HasScenePage() const;     // open, or to be back as soon as what covers it is closed
  Running Run(Routine routine);  // ends with the visit

  Any extraData;  // what `EnterScene` was given

 private:
  std::string MapPath() const;
  Routine Load();
  void LoadGround();
  Routine PostEnterAfterPlots();
  void EndVisit();
  void OnPlayerInfo();
  bool RejoinFight();
  void Interrupt();
  void OnAirWallChange(const std::shared_ptr<RectShape>& shape, bool add);

  void HearPages();
  IScenePage* FindScenePage() const;
  void HidePagesFor(int reason, bool hide);
  void OnStory(const StoryMessage& told);
  void OnNpcDialog(bool isOpen);
  void OnPlot(bool isPlaying);
  void OnScenePageOpen(const std::string& pageName);
  void OnScenePageClose(const std::string& pageName);
  void RefreshEntityCull() const;
  void OpenFormationPage();
  void OpenFriendTabPage();

  void HearClicks();
  void HearSceneEvents();  // SceneBaseEvents.cpp: what NPCs, dialogs and the server ask for by name

  std::vector<std::shared_ptr<RectShape>> airWalls;
  std::set<std::string> openScenePages;  // those with a stage of their own
  std::set<const Story*> hidingStories;  // they run, and want no pages
  int pageHiders = 0;
  bool hasAskedToEnter = false, hasEntered = false, hasStarted = false, isFirstEntry = false;
  bool isInterrupted = false;  // by a battle or a lost connection: only a new entry goes on
  bool isUiLoaded = false, isBehindBattle = false, isBehindPlot = false;
  Scope lasting;
  std::vector<Running> runs;
};
