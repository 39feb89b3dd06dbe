/*
 * Checks the texts that describe dialog animations, camera moves, effects and item exchanges, and
 * the camera controller that plays the moves. Animations have a short form, calls joined by "|",
 * and a long form, XML after "xml:"; the same functions read both. Anchors in a text, such as
 * SA[3] or Npc[12], are looked up in the table rows that the fixture gives. Bad input has to come
 * back as an empty result, not as an exception.
 */
#include "base/Random.h"
#include "engine/cameras/Camera.h"
#include "engine/space/Collider.h"
#include "kit/game/GivenObjects.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "story/dialogs/actors/DialogActorAnimation_Animation.h"
#include "story/dialogs/animations/DialogAnimationUtils.h"
#include "story/dialogs/DialogUtils.h"
#include "story/dialogs/talks/DialogEffects.h"
#include "story/dialogs/talks/ItemExchangeText.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneNpc.h"

using namespace DialogAnimationUtils;

namespace {
// Area 3 and Npc 12 are the rows that the texts refer to; SA[4] and Npc 13 are used below as ids
// without a row.
struct DialogTexts : Play {
  DialogTexts() {
    GivenRows(
        tableSceneAreaDao,
        {{.id = 3, .sceneId = 1, .positionId = 7, .centerX = 10, .centerZ = 20, .directionZ = 1, .seek_radius = 5}});
    GivenRows(tableSceneNpcDao,
              {{.id = 12, .sceneId = 1, .positionId = 7, .modelId = 5, .modelScale = 1.2, .directionZ = 1}});
    GivenRows(tableSailorModelDao, {{.ModelId = 5, .ModelRes = "npc_cook", .Height = 1.5}});
  }
  // Null stands for a failed parse, an empty list and a first animation of another kind alike, so
  // one check covers every way of not getting a camera move.
  static std::shared_ptr<DialogCameraAnimation_Move> MoveOf(const std::optional<DialogAnimationData>& data) {
    if (!data || data->animList.empty()) return nullptr;
    return std::dynamic_pointer_cast<DialogCameraAnimation_Move>(data->animList[0]);
  }
};

TEST_F(DialogTexts, AnchorsStandBeforeWhatTheyShow) {
  const auto area = DialogUtils::SceneAreaToTransform(3);
  ASSERT_TRUE(area);
  // The anchor stands off from the centre along the area's direction and looks back: z is 20 + 5 *
  // 1 = 25, and the direction is turned round.
  EXPECT_EQ(area->pos, (Vec3{10, 2, 25}));
  EXPECT_EQ(area->dir, (Vec3{0, 0, -1}));
  const auto npc = DialogUtils::NpcToTransform(12);
  ASSERT_TRUE(npc);
  // The model is 1.5 * 1.2 = 1.8 high, and the anchor sits at 0.8 of that, 1.44.
  EXPECT_NEAR(npc->pos.y, 1.44, 1e-4);
  EXPECT_FALSE(DialogUtils::NpcToTransform(13));
  // Without a row the height falls back to 2, whereas the transform is empty.
  EXPECT_EQ(DialogUtils::GetNpcModelHeight(13), 2);
}

TEST_F(DialogTexts, TheShortFormKeepsWhatIsGood) {
  const auto anims = DeserializeActorAnimation(
      "Anim(actor[0],f:smile;b:wave,1.5)||Anim(actor,x)|Dance(actor[1],y)|anim(ACTOR[2],\"talk\")");
  // Two of the four pieces stay: the second has no actor index and the third an unknown name. The
  // last shows that case does not matter and that quotes are taken off.
  ASSERT_TRUE(anims && anims->animList.size() == 2);
  const auto& last = dynamic_cast<DialogActorAnimation_Animation&>(*anims->animList[1]);
  EXPECT_EQ(anims->animList[0]->startTime, 1.5f);
  EXPECT_EQ(last.actorIndex, 2);
  EXPECT_EQ(last.animName, "talk");

  const auto plain = MoveOf(DeserializeCameraAnimation("move(sa[3],none[],2)"));
  ASSERT_TRUE(plain);
  EXPECT_TRUE(plain->duration == 2 && plain->curveScale == 0 && !plain->curveX);
  // The offsets are triples split by ";", first that of the start, then that of the end. The curve
  // is a list of time and value pairs: (0, 0), (0.5, 1), (1, 0).
  const auto full = DeserializeCameraAnimation("Move(Npc[12],Npc[12],2,1,0;1.5;0,0;1.8;-1,10,5,curve[0;0;0.5;1;1;0])");
  const auto move = MoveOf(full);
  ASSERT_TRUE(move && move->curveX && !move->curveY);
  EXPECT_EQ(move->to.offset, (Vec3{0, 1.8f, -1}));
  EXPECT_FLOAT_EQ(move->curveX->At(0.5f), 1);

  // Among these are an anchor without an index, one without a row, an unknown kind, a missing or
  // unreadable duration and an offset of two numbers.
  for (const char* bad : {"Move(SA,None[],2)", "Move(SA[4],None[],2)", "Move(Moon[1],None[],2)", "Move(SA[3],None[])",
                          "Move(SA[3],None[],long)", "Move(SA[3],None[],2,1,0;1)", "Move", "(", "|"}) {
    EXPECT_FALSE(MoveOf(DeserializeCameraAnimation(bad))) << bad;
  }
  // Three numbers do not make pairs, so there is no curve at all; empty brackets give a curve
  // without keys.
  EXPECT_FALSE(ParseAnimationCurve("curve[1;2;3]"));
  EXPECT_TRUE(ParseAnimationCurve("curve[]")->keys.empty());
  EXPECT_EQ(AnimationCurveToArgsString(ParseAnimationCurve("curve[0;1]")), "curve[0.00;1.00;]");
}

TEST_F(DialogTexts, TheLongFormComesBackAsItWasWritten) {
  auto data = *DeserializeCameraAnimation("Move(Npc[12],SA[3],2,1,0;1.5;0,0;1.8;-1,10,5,curve[0;0;0.5;1;1;0])");
  // These characters have a meaning in XML, so they come back only if they are escaped on writing.
  data.args.Set("a<b", "c&d");
  data.animList.push_back(DeserializeActorAnimation("Anim(actor[1],talk)")->animList[0]);
  const std::string written = SerializeAnimation(data);
  EXPECT_TRUE(written.starts_with("xml:<DialogAnimationData xmlns:xsi="));
  const auto read = DeserializeCameraAnimation(written);
  ASSERT_TRUE(read);
  // Writing the result again and comparing the texts covers all that is written, without comparing
  // the animations one by one.
  EXPECT_EQ(SerializeAnimation(*read), written);
  EXPECT_EQ(read->args.Get("a<b"), "c&d");
  EXPECT_EQ(MoveOf(read)->to.tranParam.entityId, "3");

  for (const char* bad :
       {"xml:", "xml:<a/>", "xml:<DialogAnimationData><animList xsi:type=\"Dance\"/></DialogAnimationData>",
        "xml:<DialogAnimationData><animList xsi:type=\"DialogCameraAnimation_Move\" "
        "startTime=\"soon\"/></DialogAnimationData>"}) {
    ExpectError("Failed to deserialize data");
    EXPECT_FALSE(DeserializeActorAnimation(bad)) << bad;
  }
}

TEST_F(DialogTexts, ACurveThatJumpsHasEndlessSlopes) {
  auto data = *DeserializeCameraAnimation("Move(Npc[12],SA[3],2,1,0;1.5;0,0;1.8;-1,10,5,curve[0;0;1;1])");
  constexpr float endless = std::numeric_limits<float>::infinity();
  // The cast pointer is gone after this line, but data still owns the curve, so the reference
  // stays good and changes to keys are what gets written.
  auto& keys = std::dynamic_pointer_cast<DialogCameraAnimation_Move>(data.animList[0])->curveX->keys;
  keys[0].out = endless;
  keys[1].in = -endless;
  const std::string written = SerializeAnimation(data);
  EXPECT_TRUE(written.contains("<outTangent>INF<") && written.contains("<inTangent>-INF<")) << written;
  for (const std::string& text : {written, text::Replace(written, "INF", "inf")}) {  // as it was written once
    const auto read = DeserializeCameraAnimation(text);
    ASSERT_TRUE(MoveOf(read));
    EXPECT_EQ(MoveOf(read)->curveX->keys, keys);
  }
}

TEST_F(DialogTexts, MovesFollowEachOther) {
  auto& camera = MakeNode("camera").Add<Camera>();
  DialogCameraController moves;
  EXPECT_FALSE(moves.ExecuteCameraAnimation("Move(None[],SA[3],2)"));
  moves.SetCamera(&camera);
  ASSERT_TRUE(moves.ExecuteCameraAnimation("Move(None[],SA[3],2)|Move(SA[3],SA[3],2,0,0;0;0,0;4;0)"));
  moves.Update(0);
  EXPECT_EQ(camera.node.Position(), Vec3());
  moves.Update(1);
  // None[] starts from where the camera is, the origin. After 1 of 2 it is half way to the area's
  // anchor (10, 2, 25).
  EXPECT_LT(Distance(camera.node.Position(), {5, 1, 12.5f}), 1e-4);
  for (const float time : {2.1f, 2.2f, 3.f}) moves.Update(time);
  // Update takes the time since the start, not a step. The second move runs from 2 to 4, so at 3
  // it is half way: the anchor's height 2 plus half of the offset 4.
  EXPECT_NEAR(camera.node.Position().y, 4, 1e-3);
  EXPECT_LT(Distance(camera.node.Forward(), {0, 0, -1}), 1e-4);
  for (const float time : {4.1f, 4.2f, 4.3f}) moves.Update(time);
  EXPECT_TRUE(moves.IsDone());
}

TEST_F(DialogTexts, EffectsAreAllGoodOrNone) {
  using Effect = DialogCompositePosObjData;
  const auto effects = Effect::TryParseAll("301##1##3;302#1.5,-2,0;");
  // The ";" at the end adds no third effect, while the one at the start of ";301" below spoils the
  // text.
  ASSERT_TRUE(effects && effects->size() == 2);
  EXPECT_TRUE((*effects)[0].anchorId == "1" && (*effects)[0].dialogLifetime == 3);
  EXPECT_EQ((*effects)[1].offset, (Vec3{1.5f, -2, 0}));
  // The fifth field is the lifetime: 3 in the first effect, and written as 1 where the text gave
  // none.
  EXPECT_EQ((*effects)[1].ToDataString(), "302#1.50,-2.00,0.00###1#");
  for (const char* bad : {";301", "301#1.5,2", "301#1.5 ,2,0", "301;302####soon", "#1,2,3"}) {
    EXPECT_FALSE(Effect::TryParseAll(bad)) << bad;
  }
  EXPECT_TRUE(Effect::TryParseAll("")->empty());
}

TEST_F(DialogTexts, ItemsOfAnExchangeAreReadInTheirOrder) {
  const auto items = DialogParseTool::ParseDialogItem("costItem:1001,211001,5|getItem:1001,212001,1");
  ASSERT_EQ(items.size(), 2u);
  EXPECT_TRUE(items[0].key == "costItem" && items[1].key == "getItem");
}

TEST_F(DialogTexts, NonsenseIsLeftOut) {
  static constexpr std::string_view pieces[] = {
      "Move", "Anim", "(",     ")",  "[",  "]",     ",", ";",    "|",   "#", "Npc", "12",  "SA",
      "3",    "None", "actor", "f:", "b:", "curve", "-", "1e99", "nan", "2", ".",   "\xff"};
  // Passing means mostly that nothing throws or crashes on random joins of valid and odd pieces.
  // "1e99" is beyond a float, and "nan" must not become a duration.
  for (int round = getenv("LONG_TESTS") ? 300'000 : 3000; round-- > 0;) {
    std::string text;
    // Both calls need an upper bound that is left out, since std::size is one past the last piece.
    for (int i = Random::Int(0, 24); i-- > 0;) text += pieces[Random::Int(0, std::size(pieces))];
    DeserializeActorAnimation(text);
    DialogCompositePosObjData::TryParseAll(text);
    const auto move = MoveOf(DeserializeCameraAnimation(text));
    if (move) EXPECT_TRUE(std::isfinite(move->duration)) << text;
  }
}
}
