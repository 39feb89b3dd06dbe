#pragma once
#include "base/maths/Vectors.h"
#include "data/LoginDataOf.h"
#include "protocol/blessing.h"

class BlessSceneDataRoot;
class CommonEffect;
enum class BlessPanelType;
class Node;
struct TableSpringFestivalBlessingSceneConfig;

struct BlessState {
  bool SpringFestivalVisible = false;  // the festival is on
  bool BlessPagesOpening = false;      // one of its pages lies over the home land
  bool GotBoxAwardAsOwner = true;      // no box waits for the player at their own tree
  int blessTimes = 0;                  // of the player's own tree
  std::map<int, int> serverMap;        // how often the player has done what tasks of a type ask for
  std::set<int> alreadyTaskRewards;    // tasks whose rewards were taken
  msg::Ref<msg::SCBlessInfo> _SCBlessInfo;
  msg::Ref<msg::SCBless> _SCBless;
  std::shared_ptr<CommonEffect> sceneLight;  // over the cards
};

// The spring festival's blessing tree, which stands in every home land. Its owner blesses it, visitors water it, and
// both find boxes around it afterwards.
class BlessNetDataManager : public LoginDataOf<BlessState> {
 public:
  static BlessNetDataManager& Instance() { return Data<BlessNetDataManager>(); }
  void Listen() override;

  static constexpr Vec3 worldPosTree{53, -11, -40};
  Handle<BlessSceneDataRoot> blessSceneData;  // none outside of home lands

  bool IsHaveReward() const;  // some task's
  void SaveListData(const msg::BlessTaskInfo& info);
  void HideRewardBox() const;
  void ShowBoxOnCloseBlessPages() const;  // those of the last blessing, unless they were opened
  void OpenCartSceneEffect();
  void CloseCardSceneEffect();
  void OpenScenePanel(BlessPanelType panel) const;
  void CloseScenePanels() const;
  static const TableSpringFestivalBlessingSceneConfig* GetCurrentSceneConfig();

 private:
  void OnInfo(const msg::SCBlessInfo& info);
  void OnWater(const msg::SCBlessWater& water);
  void OnClickTreeModel();
  void OnClickBoxModel();
  void OnSceneLoadFinished();
  void OnHomeSceneUnload();
};
