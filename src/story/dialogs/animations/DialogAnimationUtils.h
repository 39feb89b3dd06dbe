#pragma once
#include "base/OrderedMap.h"
#include "story/dialogs/animations/DialogCameraAnimation_Move.h"

// The camera's or the actors' work in one cell of a talk.
struct DialogAnimationData {
  OrderedMap<std::string, std::string> args;
  std::vector<std::shared_ptr<DialogAnimation>> animList;
};

// Reads them from the cells of TableDialog. What is wrong in the short form is left out:
//   Anim(actor[0],f:smile;b:wave,1.5)|Anim(actor[1],talk)
//   Move(None[],Npc[1001],2)|Move(Npc[1001],SA[3],4,1,0;1.5;0,0;1.8;-1,10,5)
// The long form is "xml:" and a document. One that cannot be read is logged, and is none.
namespace DialogAnimationUtils {
std::optional<DialogAnimationData> DeserializeActorAnimation(std::string_view animData);
std::optional<DialogAnimationData> DeserializeCameraAnimation(std::string_view animData);

inline constexpr std::string_view DialogDataXmlPrefix = "xml:";
std::optional<DialogAnimationData> DeserializeAnimation(std::string_view animData);
std::string SerializeAnimation(const DialogAnimationData& animData);

// Parts of the short form.
std::optional<Vec3> ParseVector3(std::string_view text);          // "1;2;3"
std::optional<Curve> ParseAnimationCurve(std::string_view text);  // "curve[time;value;time;value]"
std::optional<DialogAnimationTransformParam> ParseTransformParam(std::string_view text);  // "Npc[1001]"
std::string Vector3ToArgsString(const Vec3& vector);
std::string AnimationCurveToArgsString(const std::optional<Curve>& curve);
}
