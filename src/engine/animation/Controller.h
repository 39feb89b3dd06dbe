#pragma once
#include "engine/animation/Clip.h"

// Which states an Animator knows, what they play and how one leads to the next.
struct Controller : Asset {
  static constexpr AssetType Type = AssetType::Controller;

  // "floatcTrigger": a trigger, which is used up, or a value that is not 0. Or a comparison: "state=1", "speed>0.5".
  struct Condition {
    std::string parameter;
    char test = 0;
    float value = 0;

    Condition() = default;  // none: at the state's end
    template <size_t N>
    Condition(const char (&text)[N]) : Condition(std::string_view(text)) {}
    Condition(std::string_view text);
  };
  struct Exit {
    std::string next{};
    Condition when{};
  };
  struct State {
    std::string name{};
    std::string path{};  // "Base Layer.Float.floata"; without one: the layer's name and its own
    std::string clip{};  // the name of one of the clips; without one: its own name
    std::vector<Exit> exits{};
    float speed = 1;
    std::vector<std::string> behaviours{};  // classes derived from StateBehaviour
  };
  struct Layer {
    std::string name = "Base Layer";
    std::vector<State> states{};  // it begins in the first one
  };

  std::vector<std::shared_ptr<const Clip>> clips{};
  std::vector<Layer> layers{};
  using Fields = FieldList<&Controller::clips, &Controller::layers>;

  std::shared_ptr<const Clip> FindClip(std::string_view name) const;
  const State* Find(std::string_view nameOrPath, int layer) const;
};
