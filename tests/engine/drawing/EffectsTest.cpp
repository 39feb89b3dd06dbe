/*
 * Checks what happens to a camera's picture after or beside the plain painting: filters, command
 * buffers, smoothing, borrowed textures and the compiling of shader programs. ImageFilter puts a
 * test's own function into the camera's chain; the tests then compare pixels of frames painted
 * through Seen and PaintFrame.
 */
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/gpu/Gpu.h"
#include "engine/looks/Blit.h"
#include "engine/looks/CommandBuffer.h"
#include "engine/templates/Form.h"
#include "Viewed.h"

namespace {
struct ImageEffects : Viewed {};

struct ImageFilter : Component {
  std::function<void(RenderTexture&, RenderTexture&)> draw = [](auto&, auto&) {};
  void OnImageDone(RenderTexture* from, RenderTexture* to) override { draw(*from, *to); }
};
}

// Half faded to grey, red becomes (156, 28, 28): its grey is about 57, and (255 + 57) / 2 is 156,
// 57 / 2 is 28. The second filter writes nothing, yet the picture must still come through.
TEST_F(ImageEffects, EachHandsItsPictureToTheNext) {
  Square({0, 3, 0}, 1, Color::red);
  Material grey(Shader::Find("Hidden/ScreenGrayScale"));
  grey.SetNumber("_Fade", 0.5f);
  camera.node.Add<ImageFilter>().draw = [&](auto& from, auto& to) {
    Blit(from, from, &grey);
    Blit(from, to);
  };
  camera.node.Add<ImageFilter>();  // draws nothing
  EXPECT_THAT(Seen({0, 3, 0}), LooksLike(Color32(156, 28, 28)));
  EXPECT_EQ(Seen({0, -3, 0}), black);

  const int draws = Gpu::Current().value()->Draws();
  RenderCameras();
  EXPECT_EQ(Gpu::Current().value()->Draws(), draws) << "nobody looks";
}

// Both squares end one unit from their centre, so the points at 5.2 lie two pixels outside. Light
// may spill there from the square of brightness 5, not from the white one.
TEST_F(ImageEffects, OnlyWhatIsBrighterThanWhiteBlooms) {
  camera.SetHdr(true);
  Square({-4, 0, 0}, 1, Color::white);
  Square({4, 0, 0}, 1, Color{5, 5, 5});
  Material bloom(Shader::Find("halvoran/FastMobileBloom"));
  bloom.SetVector("_Filter", {2, 1.5f, 1, 0.5f});
  camera.node.Add<ImageFilter>().draw = [&](RenderTexture& from, RenderTexture& to) {
    const auto half = RenderTexture::Temporary(100, 50, from.format),
               quarter = RenderTexture::Temporary(50, 25, from.format);
    bloom.SetTexture("_SourceTex", from.shared_from_this());
    Blit(from, *half, &bloom, 0);
    Blit(*half, *quarter, &bloom, 1);
    Blit(*quarter, *half, &bloom, 2);
    Blit(*half, to, &bloom, 3);
  };
  EXPECT_GT(Seen({5.2f, 0, 0}).r, 60);
  EXPECT_EQ(Seen({-5.2f, 0, 0}), black);
  EXPECT_EQ(Seen({-4, 0, 0}), white);
}

TEST_F(ImageEffects, CommandBuffersDrawAsideAndGrab) {
  auto& ship = Square({0, 3, 0}, 1, Color::red);
  const auto mirror = std::make_shared<RenderTexture>(20, 10), grab = std::make_shared<RenderTexture>(20, 10);
  const auto before = std::make_shared<CommandBuffer>(), after = std::make_shared<CommandBuffer>();
  before->SetTarget(mirror);
  before->ClearTarget(true, true, Color::blue);
  // Turning y over takes the ship from y = 3 to y = -3, which is row 8 of the mirror's ten; row 2
  // stays blue.
  before->SetView(camera.View() * Mat4::Scale({1, -1, 1}), camera.Projection());
  before->Draw(ship, Paint(Color::green));
  after->GetTemporary("_Temp1", 20, 10);
  // The empty source is what the camera has painted so far. After the opaque things that is pure
  // red, as the half transparent square comes later.
  after->Blit({}, "_Temp1");
  after->Blit("_Temp1", grab);
  after->ReleaseTemporary("_Temp1");
  Attach(camera, CameraEvent::BeforeOpaque, before);
  Attach(camera, CameraEvent::AfterOpaque, after);
  Square({}, 20, Paint(Color::white.WithAlpha(0.5f), "Sprites/Default"));

  EXPECT_THAT(Seen({0, 3, 0}), LooksLike(Color32(255, 128, 128)));
  EXPECT_EQ(mirror->Read().At(10, 8), green);
  EXPECT_EQ(mirror->Read().At(10, 2), blue);
  EXPECT_EQ(grab->Read().At(10, 2), red);
  // The first buffer still holds a Draw of the ship, and the next frame has to get by without it.
  DestroyNow(&ship.node);
  EXPECT_THAT(Seen({0, 3, 0}), LooksLike(Color32(128, 128, 128)));
}

TEST_F(ImageEffects, TheWorldMayHaveFewerPixelsAndSmoothEdges) {
  Square({}, 2, Color::white).node.SetEuler({0, 0, 20});
  const auto greys = [] {
    return std::ranges::count_if(PaintFrame().pixels, [](Color32 c) { return c != black && c != white; });
  };
  EXPECT_EQ(greys(), 0);
  TheQuality().smoothEdges = true;
  EXPECT_GT(greys(), 40);
  // This replaces the whole Quality, so smoothEdges is back at its default; the greys now come
  // from stretching 100 x 50 to the screen.
  TheQuality() = {.renderWidth = 100, .renderHeight = 50};
  EXPECT_GT(greys(), 40);
  EXPECT_EQ(Seen({}), white);
}

TEST_F(ImageEffects, TemporariesAreLentAgainOnceTheyAreBack) {
  auto first = RenderTexture::Temporary(8, 8);
  const std::weak_ptr<RenderTexture> known = first;
  EXPECT_NE(RenderTexture::Temporary(8, 8), first);
  first = nullptr;
  // The texture lent for the comparison above is back as well, and the first one must be chosen.
  EXPECT_EQ(RenderTexture::Temporary(8, 8), known.lock());
  Frames(40);
  EXPECT_TRUE(known.expired());
}

TEST_F(ImageEffects, EveryListedShaderCompiles) {
  ASSERT_TRUE(Gpu::Current());
  std::set<std::string> programs{"Outline", "Depth SHADOW SKINNED", "Ui MANY MATERIAL", "Blur MOTION PASS_0"};
  const auto add = [&](auto& self, const std::vector<form::Node>& lines) -> void {
    for (const form::Node& line : lines) {
      programs.insert(Shader::Find(line.name)->program);
      self(self, line.children);
    }
  };
  add(add, form::Read(BuiltIn<TextAsset>("Shaders/shaders")->bytes).value());
  for (const std::string& words : programs) {
    const auto compiled = GpuProgram::Compile(words);
    // The message is put together only on failure, so error() is not asked of a program that
    // compiled.
    EXPECT_TRUE(compiled) << words << ": " << compiled.error();
  }
}

TEST_F(ImageEffects, ABrokenProgramIsAnErrorWithItsLineAndHasAStandIn) {
  ASSERT_TRUE(Gpu::Current());
  const auto broken = GpuProgram::Compile("Broken", "void main() {\n\n  nonsense;\n}");
  ASSERT_FALSE(broken);
  // The error counts lines from 1 in the text as given: nonsense stands on the third.
  EXPECT_THAT(broken.error(), testing::HasSubstr("0:3"));

  const auto shader = std::make_shared<Shader>();
  shader->program = "Lost" + std::to_string(Gpu::Current().value()->Draws());
  const auto material = Paint(Color::red);
  material->SetShader(shader);
  Square({}, 1, material);
  ExpectError(".glsl is missing");
  EXPECT_GT(Seen({}).r, 100);
}
