/*
 * Checks what a SimplifyCamera records for a set of renderers, how its buffer comes and goes, and
 * how a BaseCameraAttacher keeps its attachments. Thing puts a renderer into a shared list, Make
 * hands that same list to a SimplifyCamera at BeforeOpaque, and Recorded renders and reads the
 * commands back from the camera. Because the list is shared, a change to it after Make counts at
 * the next Render.
 */
#include "engine/looks/MeshRenderer.h"
#include "render/cameras/attachers/BaseCameraAttacher.h"
#include "render/cameras/attachers/SimplifyCamera.h"
#include "render/cameras/Filmed.h"

struct SimplifyCameraTest : Filmed {
  Renderer& Thing(std::string_view shader = "halvoran/Diffuse") {
    auto& thing = MakeNode("thing").Add<MeshRenderer>();
    thing.SetSharedMaterial(std::make_shared<Material>(Shader::Find(shader)));
    things->emplace_back(thing);
    return thing;
  }
  void Make(SimplifyCameraInitArgs args) {
    args.resolution = {64, 32};
    simple.emplace(camera, CameraEvent::BeforeOpaque);
    simple->Init(args);
    simple->UpdateTargetRenderers(things);
  }
  auto Buffers() const { return Attached(*camera, CameraEvent::BeforeOpaque); }
  template <class Command>
  std::vector<Command> Recorded() {
    // Renders anew at each call, so two calls in one test compare two separate recordings. Nothing
    // attached makes at(0) throw, which fails the test.
    simple->Render();
    std::vector<Command> found;
    const auto buffer = Buffers().at(0);
    for (const auto& command : buffer->Recorded()) {
      if (const auto* one = std::get_if<Command>(&command)) found.push_back(*one);
    }
    return found;
  }
  void TearDown() override {
    // The SimplifyCamera goes before Filmed takes down its own part, since it was built on the
    // camera of that fixture.
    simple.reset();
    Filmed::TearDown();
  }

  std::shared_ptr<SimplifyCamera::Renderers> things = std::make_shared<SimplifyCamera::Renderers>();
  std::optional<SimplifyCamera> simple;
};

TEST_F(SimplifyCameraTest, WhatCannotBeDrawnLeavesTheListAndWhatIsUnseenStays) {
  Thing();
  Thing().SetVisible(false);
  Thing().SetEnabled(false);
  Thing().node.SetActive(false);
  DestroyNow(&Thing());
  // Of five things, the disabled, the inactive and the destroyed one are struck from the list. The
  // invisible one stays in it but is not drawn, which gives one Show and two entries.
  Make({.DepthMode = true, .onlyRenderVisable = true});
  const auto drawn = Recorded<CommandBuffer::Show>();
  ASSERT_EQ(drawn.size(), 1u);
  EXPECT_EQ(drawn[0].material->Shader()->FullName(), "Hidden/Depth");
  EXPECT_EQ(things->size(), 2u);
}

TEST_F(SimplifyCameraTest, ItsBufferHangsOnTheCameraOnceAndOnlyWhileThereIsWork) {
  Thing();
  Make({.freeMemoryWhenUnAttach = true});
  simple->Render();
  simple->Render();
  EXPECT_EQ(Buffers().size(), 1u);
  simple->Init({.resolution = {8, 8}, .freeMemoryWhenUnAttach = true});
  simple->Render();
  EXPECT_EQ(Buffers().size(), 1u);

  // Emptied through the shared pointer, without another UpdateTargetRenderers; the next Render
  // takes the buffer off the camera by itself.
  things->clear();
  simple->Render();
  EXPECT_TRUE(Buffers().empty());
  simple->UnAttachCommandBuffer();
  EXPECT_TRUE(simple->RenderTexture->IsReleased());
}

TEST_F(SimplifyCameraTest, ABlurredSimplePictureReplacesAllButTransparentMaterialsOnce) {
  Thing();
  Thing("halvoran/ZWriteCullBackTransparent");
  Make({.useSimpleShader = true,
        .importantReflection = true,
        .importantShaderStr = "halvoran/Diffuse",
        .useGaussain = true,
        .downSample = 1,
        .iterations = 2});
  const auto drawn = Recorded<CommandBuffer::Show>();
  ASSERT_EQ(drawn.size(), 2u);
  EXPECT_EQ(drawn[0].material->Shader()->FullName(), "halvoran/Unlit/Texture");
  EXPECT_EQ(drawn[0].material->Number("_AlphaValue"), 0);
  EXPECT_EQ(drawn[1].material->Shader()->FullName(), "halvoran/ZWriteCullBackTransparent");
  EXPECT_EQ(drawn[1].material->Number("_AlphaValue"), 1);
  // The same material object again: the replacement is made once and reused by later renders.
  EXPECT_EQ(Recorded<CommandBuffer::Show>()[0].material, drawn[0].material);
  EXPECT_EQ(Recorded<CommandBuffer::Borrow>()[0].height, 32);
  // Six transfers after the fourth Render: the buffer is filled afresh each time, or the count
  // would have grown.
  EXPECT_EQ(Recorded<CommandBuffer::Transfer>().size(), 6u);
}

TEST_F(SimplifyCameraTest, AReflectionSeesFromBelowThePlaneAndNothingUnderIt) {
  Thing();
  Make({});
  simple->UpdateReflectionProperties(*walker, 0);
  const auto [view, projection] = Recorded<CommandBuffer::Look>().at(0);
  // The inverse view takes the origin to the eye, here seven below the plane at height 0.
  EXPECT_AT(view.Inverse().Point({}), 6, -7, -6);
  // The near plane lies in the mirror plane: a point one above it has depth beyond -1, a point one
  // below falls short of it and is clipped.
  EXPECT_GT((projection * view).Project({0, 1, 0}).z, -1);
  EXPECT_LT((projection * view).Project({0, -1, 0}).z, -1);
}

namespace {
// Counts the calls of the hooks. The attachment is an int that holds its own number of updates.
struct CountingAttacher : BaseCameraAttacher<int> {
  int added = 0, removed = 0;
  using BaseCameraAttacher::AttachmentOf;

  bool CheckUpdate(Camera&, int&) override { return true; }
  bool CheckRemoveAttackment(Camera& cam, int&) override { return !cam.IsActive(); }
  std::shared_ptr<int> OnAddAttachmentToCamera(Camera&) override { return ++added, std::make_shared<int>(); }
  void OnRemoveAttachmentFromCamera(Camera*, int&) override { ++removed; }
  void OnAttachmentUpdate(Camera&, int& updates, bool) override { ++updates; }
};
}

TEST_F(SimplifyCameraTest, AnAttacherKeepsOneAttachmentForEachCameraThatDrawsIt) {
  auto& attacher = walker->Add<CountingAttacher>();
  auto& other = MakeNode("other").Add<Camera>();
  // The first camera draws twice but is added once, so there are two attachments, and its own has
  // been updated twice.
  for (Camera* drawing : {camera.Get(), &other, camera.Get()}) attacher.OnDrawnBy(*drawing);
  EXPECT_EQ(attacher.added, 2);
  EXPECT_EQ(*attacher.AttachmentOf(*camera), 2);

  // One camera goes by destruction, the other by being hidden, which CheckRemoveAttackment asks
  // for; a single frame removes both attachments.
  DestroyNow(&other);
  const Hold world = CameraTools::HideCamera();
  Frames(1);
  EXPECT_EQ(attacher.removed, 2);
}
