#pragma once
#include "base/Callback.h"
#include "base/maths/Vectors.h"
#include "framework/core/FsmControllerBase.h"

class HeroUnitRenderer;

enum class HeroBehaviourState { None, Idle, Jump, ShowUp, Show };
enum class JumpType { Forward, Back };

struct JumpPakage {
  JumpType jumpType = JumpType::Forward;
  Vec3 targetPos{};
  Callback<void()> callEnd{};
};
struct ShowUpPakage {
  Callback<void()> callEnd{};
};
struct ShowPackage {
  std::string animName{};
  Callback<void()> callEnd{};
};

// The short motions of a piece: it idles, hops into its place, jumps to another and acts. They change nothing on the
// board. One that is cut short does not tell of its end.
class HeroBehaviourCtr : public FsmControllerBase<HeroBehaviourState> {
 public:
  explicit HeroBehaviourCtr(HeroUnitRenderer& heroRenderer) : heroRenderer(heroRenderer) { InitState(); }
  void InitState() override;

  void JumpToPosition(JumpPakage package);
  void ShowUp(ShowUpPakage package);
  void Show(ShowPackage package);

  HeroUnitRenderer& heroRenderer;
  JumpPakage jumpData;  // what the motion that begins was asked for
  ShowUpPakage showUpData;
  ShowPackage showData;
};
