/*
 * Exercises the parts that decide how things look: materials and shaders, renderers and their
 * bounds, particles, command buffers, stretched copies and blended volumes. Nothing is compared as
 * a rendered image; the tests set values on components and assets and read back the state that
 * follows. Visibility and particles need frames to pass before their state changes, so those tests
 * advance the clock between steps.
 */
#include "base/Clock.h"
#include "engine/looks/Blit.h"
#include "engine/looks/CommandBuffer.h"
#include "engine/looks/LineRenderer.h"
#include "engine/looks/Material.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/looks/Particles.h"
#include "engine/looks/Volume.h"
#include "engine/templates/Class.h"
#include "kit/Play.h"

namespace {
struct LooksTest : Play {
  // Reads a material from its text form through the maker registered for that asset type. A failed
  // read is reported here and gives null, so the caller has to assert before it uses the result.
  static std::shared_ptr<Material> Paint(const char* text) {
    auto asset = AssetMaker::Of(AssetType::Material)->read(text, "paint");
    EXPECT_TRUE(asset) << asset.error();
    return asset ? std::static_pointer_cast<Material>(*asset) : nullptr;
  }
};

struct Watcher : Component {
  void OnVisible() override { heard += "v"; }
  void OnHidden() override { heard += "h"; }
  std::string heard;
};
Class<Watcher> entry{"Watcher"};
}

TEST_F(LooksTest, MaterialsAreWrittenWithTheValuesOfTheirShader) {
  const auto paint = Paint(
      R"(paint +Material shader=asset"shaders/ocean" queue=2500 keywords=["MESH"] _Cutoff=0.5 _Color=#FF000080 _Dir=(1,2))");
  ASSERT_TRUE(paint);
  EXPECT_EQ(paint->Queue(), 2500);
  EXPECT_TRUE(paint->HasKeyword("MESH"));
  EXPECT_EQ(paint->Number("_Cutoff"), 0.5f);
  EXPECT_EQ(paint->Color("_Color").r, 1);
  // Two numbers are enough for a vector; the missing ones become 0.
  EXPECT_EQ(paint->Vector("_Dir"), Vec4(1, 2, 0, 0));
  EXPECT_EQ(paint->Number("_None"), 0);
  EXPECT_TRUE(paint->Has("_Anything")) << "of a shader that is missing nothing is known";

  const auto shader = std::make_shared<Shader>();
  shader->fullName = "Hidden/Ocean";
  shader->properties = {"_Cutoff"};
  // Found by the full name set above. From here on Has answers from the shader's list of
  // properties, so _Color is no longer known although the text gave it a value.
  paint->SetShader(Shader::Find("Hidden/Ocean"));
  EXPECT_TRUE(paint->Has("_Cutoff"));
  EXPECT_FALSE(paint->Has("_Color"));
  // A queue of -1 gives up the material's own 2500, and 2000 is reported instead.
  paint->SetQueue(-1);
  EXPECT_EQ(paint->Queue(), 2000);
}

TEST_F(LooksTest, ARendererChangesOnlyItsOwnMaterials) {
  const auto shared = std::make_shared<Material>();
  shared->SetNumber("_Power", 1);
  auto& one = MakeNode("one").Add<MeshRenderer>();
  one.SetSharedMaterial(shared);
  auto& two = Copy(one);
  // The first call of Material() gives this renderer a copy of its own, so the 5 stays out of the
  // shared material and out of the renderer copied before.
  one.Material()->SetNumber("_Power", 5);
  EXPECT_EQ(shared->Number("_Power"), 1);
  EXPECT_EQ(two.SharedMaterial(), shared);
  EXPECT_EQ(one.SharedMaterial(), one.Material()) << "copied once";

  // Copied from a renderer that already has its own material, and still it must not write into
  // that one.
  auto& three = Copy(one);
  three.Material()->SetNumber("_Power", 7);
  EXPECT_EQ(one.Material()->Number("_Power"), 5);
}

TEST_F(LooksTest, TheNodeHearsWhetherItIsSeen) {
  auto& renderer = MakeNode("ship").Add<MeshRenderer>();
  auto& watcher = renderer.node.Add<Watcher>();
  Frames(2);
  EXPECT_EQ(watcher.heard, "v");
  // Off and on again within one frame goes unheard, because only a change that lasts until the
  // frame is told.
  renderer.SetVisible(false);
  renderer.SetVisible(true);
  Frames(1);
  EXPECT_EQ(watcher.heard, "v");
  renderer.SetEnabled(false);
  Frames(1);
  EXPECT_EQ(watcher.heard, "vh");
  // A disabled renderer also leaves the list of all renderers.
  EXPECT_TRUE(Renderer::All().empty());
}

TEST_F(LooksTest, BoundsFollowTheCorners) {
  auto mesh = std::make_shared<Mesh>();
  mesh->SetCorners({{0, 0, 0}, {2, 0, 0}, {0, 0, 2}});
  // The order 0, 2, 1 makes the normal point up; 0, 1, 2 would turn it down.
  mesh->SetTriangles({0, 2, 1});
  mesh->ComputeNormals();
  EXPECT_EQ(mesh->Normals()[1], Vec3::up);
  auto& renderer = MakeNode("ground").Add<MeshRenderer>();
  renderer.SetMesh(mesh);
  renderer.node.SetPosition({10, 0, 0});
  renderer.node.SetLocalScale({2, 1, 1});
  // The x of the corners runs from 0 to 2, is doubled by the scale and moved by 10, which gives 10
  // to 14.
  EXPECT_EQ(renderer.Bounds(), (Box{{10, 0, 0}, {14, 0, 2}}));
  EXPECT_EQ(Copy(renderer).Mesh(), mesh);
  // With three corners the highest index is 2. The next line fails for the same reason from the
  // other side: a single corner would leave indices 1 and 2 pointing at nothing.
  EXPECT_THROW(mesh->SetTriangles({0, 1, 3}), OutOfRange);
  EXPECT_THROW(mesh->SetCorners({{0, 0, 0}}), OutOfRange);
  mesh->Clear();
  EXPECT_EQ(mesh->Bounds(), Box());

  auto& line = MakeNode("line").Add<LineRenderer>();
  line.node.SetPosition({5, 5, 5});
  line.SetPoints({{1, 0, 0}, {0, 3, 0}});
  // The points of a line count as places in the world, so the node's position of 5 does not shift
  // them.
  EXPECT_EQ(line.Bounds(), (Box{{0, 0, 0}, {1, 3, 0}}));
}

TEST_F(LooksTest, ParticlesEndByTheScaledClock) {
  auto& fire = MakeNode("fire").Add<Particles>();
  auto& smoke = MakeNode("smoke", &fire.node).Add<Particles>();
  fire.SetLength(1);
  smoke.SetLoop(true);
  Advance(0.5);
  EXPECT_TRUE(fire.IsPlaying());
  TheClock().scale = 0;
  // With the scale at 0 three seconds add nothing, and the time stays at 0.5.
  Advance(3);
  EXPECT_NEAR(fire.Time(), 0.5f, 0.001f);
  TheClock().scale = 1;
  Advance(3);
  EXPECT_FALSE(fire.IsPlaying());
  EXPECT_TRUE(smoke.IsPlaying());
  fire.Play();
  EXPECT_TRUE(fire.IsPlaying());
  // Sets the time of the child as well and leaves it standing there, no longer playing.
  fire.Simulate(0.7f);
  EXPECT_FALSE(smoke.IsPlaying());
  EXPECT_NEAR(smoke.Time(), 0.7f, 0.001f);
}

TEST_F(LooksTest, CommandBuffersAreTakenOffOnce) {
  auto& camera = MakeNode("eye").Add<Camera>();
  const auto buffer = std::make_shared<CommandBuffer>("grab");
  buffer->ClearTarget(true, true, Color::white);
  buffer->SetGlobal("_Alpha", 0.5f);
  EXPECT_EQ(buffer->Commands(), (std::vector<std::string>{"clear depth color (1, 1, 1, 1)", "set _Alpha 0.5"}));
  // Taking off a buffer that was never attached must do no harm.
  Detach(camera, CameraEvent::AfterOpaque, buffer);
  Attach(camera, CameraEvent::AfterOpaque, buffer);
  EXPECT_EQ(Attached(camera, CameraEvent::AfterOpaque).size(), 1u);
  EXPECT_TRUE(Attached(camera, CameraEvent::BeforeOpaque).empty());
  Detach(camera, CameraEvent::AfterOpaque, buffer);
  EXPECT_TRUE(Attached(camera, CameraEvent::AfterOpaque).empty());
}

TEST_F(LooksTest, PicturesAreCopiedStretched) {
  Surface from(2, 1);
  from.At(1, 0) = Color32(9, 9, 9);
  RenderTexture to(4, 2);
  // The target has been released, and the copy must still arrive in it.
  to.Release();
  Blit(from, to);
  EXPECT_EQ(to.Read().At(0, 1), Color32(0, 0, 0, 0));
  // Column 3 of 4 falls on column 1 of 2, and both rows come from the only one there is.
  EXPECT_EQ(to.Read().At(3, 1), Color32(9, 9, 9));
}

namespace {
struct Haze : VolumeComponent {
  VolumeParameter<bool> enabled{this, false};
  VolumeParameter<float> thickness{this, 0.5f, 0.f, 1.f};
  VolumeParameter<Color> color{this, Color::black};
};
}

TEST_F(LooksTest, VolumesBlendWhatTheyOverride) {
  // Without a volume in the scene the defaults of the component come back.
  EXPECT_FALSE(Volume::Blended<Haze>()->enabled);
  const auto add = [](float weight, float priority) {
    auto& volume = MakeNode("volume").Add<Volume>();
    volume.SetWeight(weight);
    volume.SetPriority(priority);
    const auto haze = std::make_shared<Haze>();
    // The volume shares the object with the test, so values set after this call count too.
    volume.profile.push_back(haze);
    return haze;
  };
  // The one with the higher priority is made first, so the order of blending cannot come from the
  // order of creation.
  const auto last = add(0.5f, 2), first = add(1, 1);
  first->thickness = 7;
  // A value takes part only if it is marked as overridden. The 0 set on the later thickness is
  // not, so the result stays at 7 cut to the upper limit of 1; the colour goes half the way from
  // black to white by its weight of 0.5.
  first->thickness.overridden = first->enabled.overridden = last->color.overridden = true;
  first->enabled = true;
  last->thickness = 0;
  last->color = Color::white;
  const auto seen = Volume::Blended<Haze>();
  EXPECT_TRUE(seen->enabled);
  EXPECT_EQ(seen->thickness, 1.f);
  EXPECT_EQ(seen->color.Value().r, 0.5f);
}
