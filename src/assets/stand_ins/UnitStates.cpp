/*
 * Builds animation controllers out of a fixed table of states, the motions that a model has and
 * the rows of the animation table. `UnitStatesFor` lets `UnitStateList` add the fixed states
 * first, with the transitions for sailing or fighting where they apply, and then feeds it the
 * rows, which set clip lengths or add further states. Missing motions fall back to others, down to
 * a still clip. `CameraStatesFor` runs the same build and derives a camera clip from each unit
 * clip that does not loop.
 */
#include "assets/stand_ins/UnitStates.h"

#include "assets/stand_ins/ModelChoice.h"
#include "assets/stand_ins/NameWords.h"
#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Motion.h"
#include "tables/TableSailorModelAnimation.h"

namespace {
enum class Ending { Loops, Holds, GoesHome };
using enum Ending;

// `trigger` is the condition of an exit to `next`; `group` becomes part of the path. So "death"
// plays its own motion or else "open", has the path "Base Layer.Death&lift.death", and leaves for
// "life" on "lifeTrigger".
struct UnitState {
  std::string_view name;
  Ending ending;
  std::string_view motions = "";  // the first that the model has, after the one of the state's own name; else "stand"
  std::string_view group = "", trigger = "", next = "";
};
constexpr UnitState unitStates[] = {
    {"stand", Loops},
    {"Idle", Loops},
    {"run", Loops},
    {"walk", Loops, "run"},
    {"dizzy", Loops},
    {"standfight", GoesHome},
    {"show", GoesHome},
    {"show02", GoesHome, "strong"},
    {"jumpf", GoesHome, "run"},
    {"jumpb", GoesHome},
    {"Dead", Holds},
    {"death", Holds, "open", "Death&lift", "lifeTrigger", "life"},
    {"life", GoesHome, "", "Death&lift"},
    {"floata", Holds, "hit", "Float", "floatcTrigger", "floatc"},
    {"floatb", Holds, "hit", "Float", "floatcTrigger", "floatc"},
    {"floatc", GoesHome, "", "Float"},
    {"win", Holds},
    {"display01", GoesHome, "bow"},
    {"display02", GoesHome, "wave"},
    {"summon", GoesHome, "cast"},
    {"strong", GoesHome},
    {"dive", Holds},
    {"underwater", Loops},
    {"float", GoesHome},
    {"attack01", GoesHome, "slash"},
    {"attack02", GoesHome, "whirl slash"},
    {"attack03", GoesHome, "cast slash"},
    {"attack04", GoesHome, "thrust slash"},
    {"hit", GoesHome},
    {"hit01", GoesHome, "hit"},
    {"hit02", GoesHome, "hit"},
    {"open", Holds},
    {"work", Loops},
    {"life01", Loops, "stand"},  // at a workbench: waiting, working, showing what came out
    {"life02", Loops, "work"},
    {"life03", Loops, "wave"},
    {"stand01", Loops, "stand"},
    {"stand02", GoesHome, "win"},
    {"stand03", Loops, "work"},
    {"stand04", GoesHome, "wave open"},
};

struct MotionWords {
  std::string_view words, motions;
};
constexpr MotionWords motionWords[] = {
    {"hit hurt", "hit"},
    {"cast heal buff magic summon", "cast slash"},
    {"whirl storm spin", "whirl slash"},
    {"thrust shoot stab", "thrust slash"},
    {"slash strike", "slash"},
    {"run", "run"},
    {"walk", "walk run"},
    {"stand idle", "stand"},
    {"win cheer", "win"},
    {"display talk wave greet", "wave"},
    {"collect gather work dig", "work"},
    {"open", "open"},
};
constexpr std::string_view attacks[] = {"slash", "thrust slash", "whirl slash", "cast slash"};

class UnitStateList {
 public:
  UnitStateList(const art::Library::Motions& motions, const std::string& home) : motions(motions), home(home) {
    controller->layers.resize(2);
    controller->layers[1].name = "Face";
    // The fixed states come first, since `AddSailing` and `AddFighting` look some of them up by
    // name and use the result unchecked.
    for (const UnitState& state : unitStates) Add(state, 0);
    if (motions.contains("dive")) AddSailing();
    if (home == "Idle") AddFighting();
    controller->layers[1].states = {
        {.name = "blink"}, {.name = "face_n", .clip = "face_rest"}, {.name = "talk", .clip = "face_talk"}};
    // These clips keep their own names, which is why two of the face states name a clip that
    // differs from the state. A face motion that the model lacks is left out.
    for (const char* face : {"blink", "face_rest", "face_talk"}) {
      if (const auto motion = motions.find(face); motion != motions.end())
        controller->clips.push_back(motion->second.clip);
    }
  }

  // For a fixed state, a row only replaces the clip, so the last row wins. For another name the
  // first row wins, because a state that exists already is left as it is. Its motion comes from
  // words in the name, else from the hash: 5 % 4 = 1 gives "thrust slash".
  void Add(const TableSailorModelAnimation& row) {
    const auto* known = std::ranges::find(unitStates, row.AniName, &UnitState::name);
    if (known != std::end(unitStates)) return SetClip(*known, float(row.AniLength));
    if (controller->Find(row.AniName, 0)) return;
    const MotionWords* named = RowByWords(motionWords, row.AniName);
    const auto motion = named ? named->motions : attacks[art::Hash(row.AniName) % std::size(attacks)];
    Add({row.AniName, row.IsLoop ? Loops : GoesHome, motion}, float(row.AniLength));
  }

  std::shared_ptr<Controller> controller = std::make_shared<Controller>();

 private:
  void Add(const UnitState& state, float length) {
    auto& added = controller->layers[0].states.emplace_back();
    added.name = state.name;
    if (!state.group.empty()) added.path = fmt::format("Base Layer.{}.{}", state.group, state.name);
    if (!state.trigger.empty()) added.exits.push_back({std::string(state.next), state.trigger});
    const auto motion = MotionOf(state);
    // Looks at the motion found, not at the state's name: "stand04" on a model with "open" but no
    // "wave" gets no exit home either.
    const bool opens = motion != motions.end() && motion->first == "open";  // and stays so
    if (state.ending == GoesHome && !opens) added.exits.push_back({home});
    SetClip(state, length);
  }

  // The state's own name goes first, then the listed motions in order; later names are skipped
  // once one is found. "attack02" tries "attack02", "whirl" and "slash". The end iterator means
  // that none fits.
  art::Library::Motions::const_iterator MotionOf(const UnitState& state) const {
    auto found = motions.find(state.name);
    for (const auto name : text::Split(state.motions, " ")) {
      if (found == motions.end()) found = motions.find(name);
    }
    return found;
  }

  void SetClip(const UnitState& state, float length) {
    auto found = MotionOf(state);
    // Must come before the fallback to "stand", while it still shows that no motion fits. A state
    // that does not loop then lasts 1 unless the table gives a positive length; 2.5 stays 2.5.
    if (found == motions.end() && length <= 0 && state.ending != Loops) length = 1;
    if (found == motions.end()) found = motions.find("stand");
    static const art::Motion still{[] {
      auto clip = std::make_shared<Clip>();
      clip->length = 1;
      return clip;
    }()};
    const art::Motion& motion = found == motions.end() ? still : found->second;
    // Keeps one clip for each state name when a table row sets it again.
    std::erase_if(controller->clips, [&](const auto& clip) { return clip->name == state.name; });
    controller->clips.push_back(motion.As(std::string(state.name), length, state.ending == Loops));
  }

  // A fighter reels for as long as it is stunned.
  void AddFighting() {
    auto& states = controller->layers[0].states;
    states.push_back({.name = "stunned", .clip = "dizzy", .exits = {{"Idle", "IdleBlend=0"}}});
    // Looked up only after the `push_back`, which may move the states and would leave an earlier
    // reference dangling.
    auto& idle = *std::ranges::find(states, "Idle", &Controller::State::name);
    idle.exits = {{"stunned", "IdleBlend=1"}};
    idle.behaviours = {"FightIdleStateBehaviour"};
  }

  // The names of the two parameters are crossed: "shipDiveState" says whether it moves.
  void AddSailing() {
    auto& states = controller->layers[0].states;
    // "stand" and "sail" switch on one parameter, and both leave for "dive" on the other. "dive"
    // runs on into "underwater" without a condition, and "float" then leads home.
    states.push_back(
        {.name = "sail", .clip = "run", .exits = {{"dive", "shipMoveState=1"}, {"stand", "shipDiveState=0"}}});
    const auto exits = [&](std::string_view name) -> auto& {
      return std::ranges::find(states, name, &Controller::State::name)->exits;
    };
    exits("stand") = {{"dive", "shipMoveState=1"}, {"sail", "shipDiveState=1"}};
    exits("dive") = {{"underwater"}};
    exits("underwater") = {{"float", "shipMoveState=0"}};
  }

  // Both are borrowed and have to outlive the list. The controller is shared, so it may be kept
  // after the list is gone.
  const art::Library::Motions& motions;
  const std::string& home;
};
}

std::shared_ptr<Controller> UnitStatesFor(const ModelChoice& choice, const std::string& home) {
  const bool moves = choice.model && !choice.model->motions.empty();
  const auto motions = moves ? TheArt().FindMotions(choice.model->motions) : nullptr;
  const art::Library::Motions none;
  UnitStateList list(motions ? *motions : none, home);
  // The model's own rows come second, so their lengths replace the common ones for fixed states.
  // If the model's id is 0, the rows run twice with the same result.
  for (const int modelId : {0, choice.modelId}) {  // those of model 0 are everybody's
    for (const auto* row : tableSailorModelAnimationDao.GetByOneIndex(modelId)) list.Add(*row);
  }
  return list.controller;
}

std::shared_ptr<Controller> CameraStatesFor(const ModelChoice& choice) {
  auto controller = std::make_shared<Controller>();
  controller->layers.resize(1);
  const auto motions = TheArt().FindMotions("camera_motions");
  // Without camera motions the controller still has its one layer, but no states.
  if (!motions) return controller;
  const auto unit = UnitStatesFor(choice);
  for (const auto& clip : unit->clips) {
    if (clip->loop) continue;
    const auto own = motions->find(clip->name.starts_with("show") ? "show" : clip->name);
    const std::string name = clip->name + "_c";
    // "show02" takes the camera's "show" with a length of 0 passed on. A clip without a camera
    // motion of its own, say "attack01", becomes "attack01_c" from "skill", cut to the unit clip's
    // length; "skill" therefore has to exist.
    controller->clips.push_back(own != motions->end() ? own->second.As(name, 0, false)
                                                      : motions->at("skill").As(name, clip->length, false));
    controller->layers[0].states.push_back({.name = name});
  }
  return controller;
}
