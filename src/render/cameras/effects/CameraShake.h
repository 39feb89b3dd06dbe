#pragma once
#include "engine/templates/Ui.h"

// Jolts a node to and fro around its place of rest, less and less: `shake->StartShake(&panel, {})`.
class CameraShake : public Component {
 public:
  struct Properties {
    float angle = 0;                      // of the first jolt
    float strength = 10;                  // its reach
    float maxSpeed = 400, minSpeed = 60;  // at the start, and when all is damped; with 0 it never gets back to rest
    float duration = 0.5f;
    float noisePercent = 0.5f;    // how far a jolt strays from straight back
    float dampingPercent = 0.2f;  // how early it dies down
    float rotationPercent = 0;

    static Properties Of(float angle, float strength, float speed, float duration, float noisePercent,
                         float dampingPercent, float rotationPercent);
  };

  Setting<Properties> properties{this, "properties"};
  Setting<bool> isXZ{this, "isXZ"};  // along the ground

  void Init();
  void StartShake(Node* target, std::optional<Properties> prop);  // takes over from one that runs
  void TestShake() { StartShake(&node, {}); }
  static float DampingCurve(float x, float dampingPercent);

  void OnDisable() override;

 private:
  Routine Shake(Properties prop);

  static constexpr float maxAngle = 10;
  Handle<Node> targetTsm;
  std::optional<Vec3> oriPos;
  Running currentShakeCoroutine;
};
