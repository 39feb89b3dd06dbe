/*
 * Keeps the actors of a talk in their slots and moves them on, off and about as cells change. Show
 * drives it all: Cast compares the cell with who is standing, making newcomers and putting the
 * others into leaving; then it waits for the models, lets Move start the tweens, and destroys
 * those who left once the tweens have had their time. The standing list carries side, rotation and
 * newness from one step to the next, so Cast must come before Move.
 */
#include "story/dialogs/talks/DialogStage.h"

#include "base/Clock.h"
#include "base/EnumText.h"
#include "engine/templates/Class.h"
#include "story/dialogs/actors/DialogActor.h"
#include "ui/tweens/UGUITweens.h"

static Class<DialogStage> dialogStageEntry{"DialogStage"};

namespace {
using enum DialogActorStartPosition;
// Where actors come from when their data names no side: the outer slots from left and right, the
// middle one from below. It is indexed by slot and needs an entry for each.
constexpr DialogActorStartPosition usualSides[] = {L, L, D, R, R};
constexpr float offStage = 1500;
constexpr float mostPatience = 5;  // seconds, for a model that does not come
}

DialogActor* DialogStage::ActorAt(int slot) const {
  const Standing* there = At(standing, slot);
  return there ? there->actor.Get() : nullptr;
}

// Slots without an actor are missing from the map, so callers may use each handle in it directly.
std::map<int, Handle<DialogActor>> DialogStage::Actors() const {
  std::map<int, Handle<DialogActor>> actors;
  for (int slot = 0; slot < std::ssize(standing); ++slot) {
    if (standing[slot].actor) actors[slot] = standing[slot].actor;
  }
  return actors;
}

void DialogStage::SetPaused(bool paused) {
  for (const auto& [slot, actor] : Actors()) actor->SetPaused(paused);
}

Routine DialogStage::Show(std::shared_ptr<const ComplexDialogCellData> cell) {
  Cast(*cell);
  for (const auto& [slot, actor] : Actors()) {
    // Focus matters only if the cell lists somebody; otherwise all are focused.
    actor->SetFocused(!cell->enableSetActorFocus || actor->Data().isFocused);
  }
  // After the deadline the actors move even if a model is not ready, so one that never loads
  // cannot hold up the talk.
  const double deadline = TheClock().unscaledTime + mostPatience;
  co_await Until([&] { return AllReady() || TheClock().unscaledTime > deadline; });
  const float seconds = Move();
  co_await NextFrame();
  // The seconds from Move already include the delays; the small extra lets the last tween finish
  // before anyone is destroyed.
  if (seconds > 0) co_await RealSeconds(seconds + 0.1f);
  // If the routine is stopped before this, those leaving stay in the list and the next Show moves
  // and destroys them.
  for (const Standing& gone : std::exchange(leaving, {})) {
    if (gone.actor) Destroy(&gone.actor->node);
  }
}

void DialogStage::Cast(const ComplexDialogCellData& cell) {
  for (int slot = 0; slot < std::ssize(standing); ++slot) {
    Standing& there = standing[slot];
    const auto& data = cell.actorDatas[slot];
    // Only the same type and name in the same slot stays. An actor who changes slots leaves the
    // old one and is made anew in the other.
    const bool stays =
        data && there.actor && there.actor->Type() == data->type && there.actor->ActorName() == data->name;
    if (!stays) {
      // The whole entry is kept, since Move needs its side and rotation for the way out.
      if (there.actor) leaving.push_back(there);
      there = {.actor = data ? MakeActor(*data) : nullptr, .rotation = {}};
    }
    there.isNew = !stays;
    if (!there.actor) continue;
    there.actor->SetData(*data);
    if (!stays) there.actor->SetupActor(data->name);
  }
}

DialogActor* DialogStage::MakeActor(const ComplexDialogActorData& data) const {
  if (data.name.empty()) return nullptr;
  Node& made = MakeNode(fmt::format("Actor[{}]_{}", text::NameOf(data.type), data.name), &node);
  made.GetOrAdd<Rect>().SetAnchored3D(PlaceOfMark(*posM0));
  DialogActor* actor = DialogActor::Make(data.type, made);
  // Without an actor the node would remain on the stage as an empty child.
  if (!actor) Destroy(&made);
  return actor;
}

bool DialogStage::AllReady() const {
  bool ready = true;
  for (const auto& [slot, actor] : Actors()) ready &= actor->IsReady();  // each is asked: that sets it up
  return ready;
}

// Marks may hang anywhere in the tree, so their world position is turned into the space of this
// node, where the actors live.
Vec3 DialogStage::PlaceOfMark(const Node& mark) const { return node.ToLocal(mark.Position()); }

DialogStage::Pose DialogStage::PoseOf(int slot, const ComplexDialogActorData& data) const {
  const int middle = static_cast<int>(standing.size()) / 2;
  Vec3 place = positions.size() > static_cast<size_t>(slot) ? PlaceOfMark(positions[slot]) : Vec3();
  place += Vec3{data.offset.x, data.offset.y, 0};
  // With five slots the middle is 2, so slot 2 lies three steps from zFront, slots 1 and 3 two,
  // and slots 0 and 4 one. The z of the mark is replaced by this.
  place.z = zFront + zStep * static_cast<float>(middle + 1 - std::abs(slot - middle));
  return {place, {0, data.angle, 0}, Vec3::one * (data.scale == 0 ? *defaultActorScale : data.scale)};
}

// Only the axis of the side changes, so the way on or off is a straight line. A goal at y 100
// entered from D starts at y -1400.
Vec3 DialogStage::BehindTheScenes(DialogActorStartPosition side, Vec3 from) const {
  if (side == U) from.y += offStage;
  if (side == D) from.y -= offStage;
  if (side == L) from.x = PlaceOfMark(*posL0).x;
  if (side == R) from.x = PlaceOfMark(*posR0).x;
  return from;
}

DialogActorStartPosition DialogStage::SideOf(int slot) const {
  // The slot must hold an actor; the callers check that first.
  const auto asked = standing[slot].actor->Data().startPos;
  return asked == None || asked == Default ? usualSides[slot] : asked;
}

// Those who come from one side follow each other, the outermost first.
DialogStage::Delays DialogStage::DelaysOfEntries() const {
  Delays delays{};
  const auto stagger = [&](DialogActorStartPosition side, auto slots) {
    float delay = 0;
    for (const int slot : slots) {
      const bool enters = standing[slot].actor && standing[slot].isNew && SideOf(slot) == side;
      // The exchange hands out the present delay and raises it for the next. If slots 0 and 1
      // enter from the left and 4 and 3 from the right, 0 and 4 start at once, 1 and 3 after one
      // tweenDelay. Entries from above or below keep 0.
      if (enters) delays[slot] = std::exchange(delay, delay + tweenDelay);
    }
  };
  const auto slots = std::views::iota(0, static_cast<int>(standing.size()));
  stagger(L, slots);
  stagger(R, slots | std::views::reverse);
  return delays;
}

// Answers the seconds until the last tween ends, or 0 if nobody moves, which spares Show the wait.
float DialogStage::Move() {
  float longest = 0;
  const Delays delays = DelaysOfEntries();
  for (int slot = 0; slot < std::ssize(standing); ++slot) {
    Standing& there = standing[slot];
    if (!there.actor) continue;
    Node& actor = there.actor->node;
    there.side = SideOf(slot);
    const Pose goal = PoseOf(slot, there.actor->Data());
    Pose start = goal;
    if (there.isNew) {
      start.position = BehindTheScenes(there.side, goal.position);
    } else {
      // One who stays sets out from where the node is now, but its rotation is the last goal, not
      // read from the node. Depth jumps to its new value at once, so nobody slides through
      // another.
      start = {actor.rect->Anchored3D(), there.rotation, actor.LocalScale()};
      start.position.z = goal.position.z;
    }
    // Stored only after start has used the old value; the next Move begins from it.
    there.rotation = goal.rotation;
    longest = std::max(longest, MoveActor(actor, start, goal, delays[slot]));
  }
  for (const Standing& one : leaving) {
    if (!one.actor) continue;
    const Pose start{one.actor->node.rect->Anchored3D(), one.rotation, one.actor->node.LocalScale()};
    Pose goal = start;
    // Size and rotation stay as they are on the way out, and all who leave go at once.
    goal.position = BehindTheScenes(one.side, start.position);
    longest = std::max(longest, MoveActor(one.actor->node, start, goal, 0));
  }
  return longest;
}

template <class Tween>
bool DialogStage::Begin(Node& actor, const Vec3& from, const Vec3& to, float delay) const {
  // A part that hardly changes gets no tween and adds no time.
  if (Distance(from, to) < 0.001f) return false;
  Tweener::Begin<Tween>(actor, from, to, tweenDuration, delay, EaseMethod::EaseOut, Tweener::Style::Once);
  return true;
}

float DialogStage::MoveActor(Node& actor, const Pose& from, const Pose& to, float delay) const {
  // The start is set by hand because a part without a tween would otherwise keep its old value,
  // and a delayed newcomer has to wait out of sight.
  actor.rect->SetAnchored3D(from.position);
  actor.SetLocalEuler(from.rotation);
  actor.SetLocalScale(from.scale);
  const bool moves = Begin<UGUITweenPosition>(actor, from.position, to.position, delay);
  const bool turns = Begin<UGUITweenRotation>(actor, from.rotation, to.rotation, delay);
  const bool grows = Begin<UGUITweenScale>(actor, from.scale, to.scale, delay);
  // The delay counts only if something moves, so an actor already in place does not make Show
  // wait.
  return moves || turns || grows ? delay + tweenDuration : 0;
}
