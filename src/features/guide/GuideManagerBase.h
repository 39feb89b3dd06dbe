#pragma once
#include "engine/templates/Ui.h"
#include "features/guide/GuideTriggerManger.h"

class GuideMaskQx;
struct TableGuide;
struct TableGuideStep;

namespace msg {
struct SCGetCompletedGuides;
struct SCSkipGuide;
struct SCSyncGuideIds;
}

// Leads new players by guides, which the tables describe (docs/guide.md): a trigger begins one, and each of its steps
// lights up what to press and waits for it. The server knows which guides a player has completed.
class GuideManagerBase : public Component {
 public:
  GuideManagerBase();
  static GuideManagerBase* Instance() { return instance; }  // none before the login has made it
  static GuideMaskQx* GuideMask();

  // Where there is no tutorial, none runs and all guides are complete.
  static bool Running() { return instance && instance->curTableGuide; }
  static bool WaitsForFight();  // one that runs gives way to a fight, unless that is where it began
  static bool IsGuideComplete(int guideId);
  static void SetGuideComplete(int guideId);                                        // until the next login
  static void StartGuide(int guideId, int stepId = 1, bool stopAllTrigger = true);  // in place of any other
  static int UnfinishedGuideCount();

  static void Initialize(Callback<void()> initEndCallback);  // once the player's data is there
  static void Uninitialize();

  void MarkGuideCompleteAndSync(int guideId);  // it no longer applies
  void SkipGuide();                            // it comes back with the next login, unless its key step is done
  void SkipAllGuides();                        // until the next login
  void AbortGuide();

  const TableGuide* CurTableGuide() const { return curTableGuide; }
  const TableGuideStep* CurStep() const { return curStep; }

  Scope& Lasting() { return session; }  // what it hears ends with the login
  void OnCreate() override { instance = this; }
  void OnFrame() override { triggers.Tick(); }
  void OnDestroy() override;

 private:
  Routine Load(Callback<void()> initEndCallback);
  Routine Play(int guideId, int stepId);
  Routine PassKeyStep(int guideId, bool trustClient);
  void Listen();
  void TakeUp(const std::vector<int>& completedIds);
  void RestartGuide();
  void HideBehindPlot(bool isPlaying);
  void MakeWayForFight();
  void RecvSkipGuide(const msg::SCSkipGuide& reply);
  void RecvSyncGuideId(const msg::SCSyncGuideIds& push);
  void MakeSureTriggerFinish() const;
  void EndSkipped();

  static inline Handle<GuideManagerBase> instance;
  Ui<GuideMaskQx> mask;
  Scope session;
  GuideTriggerManger triggers;
  std::vector<int> uncompleteGuideIds;
  bool inited = false, isOfFight = false;
  ::Running loading, playing;
  const TableGuide* curTableGuide = nullptr;
  const TableGuideStep* curStep = nullptr;
};
