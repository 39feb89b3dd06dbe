#pragma once
#include "scene/scanning/ScanningTrigger.h"

struct ScanningUnitData;

enum class ScanningType { Round, Line };  // both sweep alike

// A searchlight. It sweeps back and forth until it finds the player, and goes on two seconds after the player has left.
class ScanningUnit : public Component {
 public:
  Maybe<Node> Root{this, "Root"}, ColliderRoot{this, "ColliderRoot"};
  Maybe<Node> EffectRoot{this, "EffectRoot"}, EffectPianRoot{this, "EffectPianRoot"};
  Maybe<ScanningTrigger> trigger{this, "trigger"};

  static ScanningUnit& StartOn(Node& parent, const ScanningUnitData& data);  // a new one, with all its parts
  void InitScanningData(const ScanningUnitData& data);
  void StartScanning() { enableUpdate = true; }
  void ResetData();

  void OnFrame() override;

 private:
  void LoadEffect(const std::string& path, Node* parent);
  void OnSeen(Collider& other);
  void OnLost(Collider& other);
  Routine Resume();

  std::string objectId;
  float scanningInterval = 0;  // seconds between two sweeps
  float scanningSpeed = 0;     // sweeps a second
  Vec3 startEulerAngles, endEulerAngles;
  float perValue = 0;                     // of this sweep, 0 to 1
  std::optional<float> perIntervalValue;  // what is left of the pause, during one
  bool enableUpdate = false, stopping = false;
  Running resuming;
};
