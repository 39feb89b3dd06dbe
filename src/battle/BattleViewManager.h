#pragma once
#include "battle/BattleDisplay.h"
#include "engine/nodes/Component.h"

class BattleCameraBase;
class BattleGuideCtrl;
class BattlePanel;
class BattleViewCtrl;
class IBattleMessageLayer;
class LoadEventManager;
class ParticleLoadEvent;
namespace msg {
struct SCNextRoundExport;
}

// Hosts one battle at a time, and is enabled only meanwhile. Its node is the centre of the battlefield; what runs on
// it or hangs below it ends with the battle.
class BattleViewManager : public Component {
 public:
  BattleViewManager();
  ~BattleViewManager() override;
  static BattleViewManager& Instance();  // made on the spot where the first scene has none
  static bool enabled() { return instance && instance->Enabled(); }
  static BattleSelfCampSingal SelfCampSingal();

  // None between battles. Shared, since their own calls may end the battle.
  std::shared_ptr<BattleViewCtrl> viewCtrl;
  std::shared_ptr<IBattleMessageLayer> connectLayer;
  std::shared_ptr<LoadEventManager> loadEventManager;
  Handle<BattlePanel> battlePanel;  // none until it is loaded
  Handle<BattleGuideCtrl> guideCtrl;
  static BattleCameraBase* battleCamera();

  void Init();
  using Component::Run;
  void Run();
  void Reconnect();
  void Unload();

  void LoadBattlePanel();
  bool IsBattlePanelLoaded() const { return isBattlePanelLoaded; }
  void UnloadBattlePanel();
  ParticleLoadEvent* LoadParticle(int pdId);  // none on a device with little memory

  bool IsNextWave(const msg::SCNextRoundExport& message) const;
  int RightWaveNum() const;  // from 1
  int MaxRightWaveNum() const;
  void RecordFightAutoType() const;
  void RecordFightWatchType() const;

  void OnCreate() override;
  void OnFrame() override;

 private:
  friend BattleViewCtrl* CurrentBattle();
  std::shared_ptr<IBattleMessageLayer> CreateMessageLayer();
  Routine LoadPanel();

  static inline Handle<BattleViewManager> instance;
  std::string battlePanelPath;  // while its template is held
  bool isBattlePanelLoaded = false;
};
extern template ClassInfo& ClassInfo::Of<BattleViewManager>();
