/*
 * Plays the short motions of one piece as states of a state machine. A request is stored in the
 * controller, and the state that begins takes it out in Enter. Jump and Show end in Idle, ShowUp
 * goes on to Show, and Idle starts a Show of its own from time to time. A state that ends by
 * itself moves its callback to a local before it switches, because Leave empties the stored one;
 * that is also how a motion cut short stays silent.
 */
#include "features/auto_chess/motions/HeroBehaviourCtr.h"

#include "base/AnyOf.h"
#include "base/Clock.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/field/HeroUnit.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/auto_chess/views/HeroUnitRenderer.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableConfig.h"

namespace {
// Null while there is no field, so callers need a way to go on without curves and times.
const AutoChessConfig* FieldConfig() {
  const auto* field = FieldRootRenderer::Ins();
  return field ? field->SceneConfig() : nullptr;
}

bool StandsInShop(const HeroUnit* hero) {
  return hero && hero->mapGrid && hero->mapGrid->gridType == GridType::ShopGrid;
}

class HeroMotion : public FsmStateBase<HeroBehaviourState> {
 public:
  using FsmStateBase::FsmStateBase;

 protected:
  HeroBehaviourCtr& Ctr() const { return Controller<HeroBehaviourCtr>(); }
  HeroUnitRenderer& Piece() const { return Ctr().heroRenderer; }

  // The model may still be loading.
  bool Play(std::string_view animation) const {
    // Callers keep the false and try again on the next Update, so a motion waits for its model.
    if (!Piece().IsCanPlayAnim()) return false;
    Piece().PlayAnimation(animation, 1);
    return true;
  }
};

// Stands, and acts now and then. Pieces for sale only stand.
class HeroIdelState : public HeroMotion {
 public:
  using HeroMotion::HeroMotion;

  void Enter() override {
    const HeroUnit* hero = Piece().Hero();
    // Decided once on entry: a piece that leaves the shop while it idles begins to act only after
    // Idle is entered again.
    needDisplayAnim = hero && hero->mapGrid && !StandsInShop(hero);
    stands = false;
    timmer = 0;
  }

  void Update() override {
    if (!stands) {
      stands = Play("stand");
      return;
    }
    if (!needDisplayAnim) return;
    // Time counts only once the piece stands, so loading does not use up the wait.
    timmer += TheClock().unscaledDelta;
    if (timmer <= TableConfig::autoChessShowStateTime) return;
    timmer = 0;
    Act();
  }

 private:
  void Act() const {
    const HeroUnit* hero = Piece().Hero();
    const auto* model = hero ? TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(hero->heroId, 0) : nullptr;
    // Without a model or actions the piece goes on standing, and since the timer is already back
    // at 0, the next try comes a full wait later.
    if (!model) return;
    const auto actions = TableHeroSceneActionBlo::GetSceneActions(model->ModelId, false);
    if (actions.empty()) return;
    Ctr().Show({std::string(AnyOf(actions)->animName)});
  }

  bool needDisplayAnim = false, stands = false;
  float timmer = 0;
};

class HeroJumpState : public HeroMotion {
 public:
  using HeroMotion::HeroMotion;

  void Enter() override {
    jump = std::exchange(Ctr().jumpData, {});
    startPos = Piece().node.Position();
    elapseTime = 0;
    const std::string_view animation = jump.jumpType == JumpType::Back ? "jumpb" : "jumpf";
    animPlayTime = Piece().GetAnimationTime(animation);
    const auto* config = FieldConfig();
    // An animation of unknown length borrows the configured time. If that is missing too, the time
    // stays at 0 or below, and the first Update lands the piece without dividing by it.
    if (animPlayTime <= 0 && config) animPlayTime = config->heroJumpTime;
    Piece().PlayAnimation(animation, 1);
  }

  void Update() override {
    if (elapseTime < animPlayTime) {
      elapseTime += TheClock().unscaledDelta;
      // The last step can overshoot: at 0.49 of 0.5 seconds, a delta of 0.02 gives a progress of
      // 1.02. The next Update then sets the exact target.
      return Piece().node.SetPosition(GetPos(elapseTime / animPlayTime));
    }
    Piece().node.SetPosition(jump.targetPos);
    const auto landed = std::exchange(jump.callEnd, {});
    Ctr().SwitchState(HeroBehaviourState::Idle);
    landed();  // last, since it may begin another motion or take the piece away
  }

  void Leave() override {
    jump.callEnd = {};
    Piece().SetAnimSpeed(1);
  }

 private:
  // All jumps share one curve, and lend it their ends.
  Vec3 GetPos(float progress) const {
    const auto* config = FieldConfig();
    // Without a curve the piece is at its target from the first step, but the callback still waits
    // for the animation's time.
    if (!config || !config->heroJumpCurve) return jump.targetPos;
    CommonAnimCurve& curve = *config->heroJumpCurve;
    curve.startPos = startPos;
    curve.endPos = jump.targetPos;
    return curve.EvaluatePosition(progress);
  }

  JumpPakage jump;
  Vec3 startPos;
  float animPlayTime = 0, elapseTime = 0;
};

// Hops into its place, flexes and stands.
class HeroShowUpState : public HeroMotion {
 public:
  using HeroMotion::HeroMotion;

  void Enter() override {
    endCall = std::exchange(Ctr().showUpData, {}).callEnd;
    // Pieces in the shop hop to a fifth of the curve's height.
    curScale = StandsInShop(Piece().Hero()) ? 0.2f : 1;
    curveTimmer = 0;
    hops = false;
  }

  void Update() override {
    if (!hops) hops = Play("jumpf");
    // The hop's time does not start before its animation does.
    if (!hops) return;
    constexpr float curvePlayTime = 0.5f;
    if (curveTimmer < curvePlayTime) {
      curveTimmer += TheClock().unscaledDelta;
      const auto* config = FieldConfig();
      // The timer has already moved on, so without a curve the hop still ends after half a second.
      if (!config || !config->heroInGroundJumpCurve) return;
      const Vec3 height = config->heroInGroundJumpCurve->EvaluatePosition(curveTimmer / curvePlayTime);
      // Only the model's parent is lifted, so the node keeps the piece's place on the board.
      return Piece().ModelParent().SetLocalPosition(height * curScale);
    }
    const auto landed = std::exchange(endCall, {});
    // Show leaves this state at once, which would empty endCall, so it was saved above. The
    // callback comes last, as it may ask for another motion.
    Ctr().Show({"strong"});
    landed();
  }

  void Leave() override {
    endCall = {};
    Piece().SetAnimSpeed(1);
    // A hop cut short in mid-air would otherwise leave the model hanging above its cell.
    Piece().ModelParent().SetLocalPosition({});
  }

 private:
  Callback<void()> endCall;
  float curScale = 1, curveTimmer = 0;
  bool hops = false;
};

class HeroShowState : public HeroMotion {
 public:
  using HeroMotion::HeroMotion;

  void Enter() override {
    show = std::exchange(Ctr().showData, {});
    elapseTime = 0;
    acts = false;
  }

  void Update() override {
    if (!acts) {
      acts = Play(show.animName);
      // The length is asked for only after the animation was accepted; until then animPlayTime
      // holds an older value that is not read.
      if (acts) animPlayTime = Piece().GetAnimationTime(show.animName);
      return;
    }
    if (elapseTime < animPlayTime) {
      elapseTime += TheClock().delta;
      return;
    }
    const auto shown = std::exchange(show.callEnd, {});
    Ctr().SwitchState(HeroBehaviourState::Idle);
    shown();
  }

  void Leave() override { show.callEnd = {}; }

 private:
  ShowPackage show;
  float animPlayTime = 0, elapseTime = 0;
  bool acts = false;
};
}

void HeroBehaviourCtr::InitState() {
  // The base is set up before states are added. A state must be added here before a request can
  // switch to it.
  FsmControllerBase::InitState();
  AddState<State>(HeroBehaviourState::None);
  AddState<HeroIdelState>(HeroBehaviourState::Idle);
  AddState<HeroJumpState>(HeroBehaviourState::Jump);
  AddState<HeroShowUpState>(HeroBehaviourState::ShowUp);
  AddState<HeroShowState>(HeroBehaviourState::Show);
}

void HeroBehaviourCtr::JumpToPosition(JumpPakage package) {
  // Stored before the switch, since Enter takes it from here. The same order holds for the two
  // requests below.
  jumpData = std::move(package);
  SwitchState(HeroBehaviourState::Jump);
}
void HeroBehaviourCtr::ShowUp(ShowUpPakage package) {
  showUpData = std::move(package);
  SwitchState(HeroBehaviourState::ShowUp);
}
void HeroBehaviourCtr::Show(ShowPackage package) {
  showData = std::move(package);
  SwitchState(HeroBehaviourState::Show);
}
