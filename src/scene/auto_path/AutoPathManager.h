#pragma once
#include "base/Hold.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/auto_path/AutoPathResult.h"

class AutoPathData;
class AutoPathTargetResolver;
struct FindPathResult;
struct TableScene;

// Walks the player to anything in the world, through other scenes and lines where needed. It keeps the one trip and
// works out its steps; the `PlayerStateController` on the player asks for them, one after the other.
class AutoPathManager : public Singleton_Plano<AutoPathManager> {
 public:
  using Target = std::shared_ptr<AutoPathTarget>;
  struct Trip {
    Target target{};
    AutoPathCallback resultCallback{};
    AutoPathRule rule = AutoPathRule::DefaultRule;
    Target subTarget{};  // the transfer point that comes next
  };

  AutoPathManager();
  ~AutoPathManager() override;

  void Init();
  void RebuildCache();
  void Reset();
  void UnInit();
  bool Inited() const { return autoPathData != nullptr; }

  // A trip that is replaced or cleared never calls back.
  void SetPlayerAutoPathTarget(Target target, AutoPathCallback resultCallback = {},
                               const AutoPathRule& rule = AutoPathRule::DefaultRule);
  void SetPlayerAutoPathSubTarget(Target subTarget);
  void SetPlayerAutoPathTargetArrived(const AutoPathResult& result);
  void SetPlayerAutoPathTargetFailed();
  void ClearPlayerAutoPathTarget();  // the player walks on to where the last step led
  void ClearPlayerAutoPath();        // the same, and nobody is told

  const Trip& CurrentTrip() const { return trip; }
  const Target& CurrentAutoPathTarget() const { return trip.target; }
  const Target& CurrentAutoPathSubTarget() const { return trip.subTarget; }
  const AutoPathRule& CurrentAutoPathRule() const { return trip.rule; }
  bool IsPlayerAutoPathingToTarget() const { return trip.target != nullptr; }
  static bool IsPlayerInAutoPathState();

  // For what needs the player to stand for a while (`HoldPlayer` in common/Controls.h): the trip goes on after it.
  [[nodiscard]] Hold Delay() {
    wasDelayed = true;
    return delays.Take({});
  }
  bool IsDelayed() const { return !delays.Wishes().empty(); }
  bool HasDelayEnded() { return !IsDelayed() && std::exchange(wasDelayed, false); }  // once, however short it was

  // Sets the player off, and leaves the trip as it is. `onArrival` gets the same result where the walk arrives; within
  // this call if the player is there already.
  AutoPathResult PlayerAutoGotoTargetSingleStep(Target target, const AutoPathCallback& onArrival = {},
                                                const AutoPathRule& rule = AutoPathRule::DefaultRule);
  AutoPathResult PlayerTeleportToTarget(Target target, const AutoPathRule& rule = AutoPathRule::DefaultRule);

  const AutoPathTargetResolver* GetResolver(AutoPathTargetType type) const;  // none before `Init`
  FindPathResult FindPathForSceneArea(int srcSceneAreaId, int dstSceneAreaId) const;

  // Of the current scene's ground: whether one gets from one point to the other on foot, and to which area; -1: none.
  static bool IsAutoPathablePoint(const Vec3& srcPos, const Vec3& dstPos);
  static int GetNearestAutoPathableSceneAreaId(int sceneId, const Vec3& pos);

  // `tpCount`: the transfer points that walking would take; -1 where no route is known.
  static bool CheckTeleportationAvailability(const AutoPathRule& rule, int dstSceneId, int tpCount);
  static void TransferToScene(const TableScene& scene, int lineId);

 private:
  std::unique_ptr<AutoPathData> autoPathData;
  Trip trip;
  int tripsBegun = 0;
  Holders<std::monostate> delays{[] {}};
  bool wasDelayed = false;
};
