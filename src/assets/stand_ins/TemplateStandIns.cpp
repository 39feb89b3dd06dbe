#include "assets/stand_ins/NameWords.h"
#include "engine/art/ArtText.h"
#include "engine/bundles/StandInFor.h"
#include "engine/looks/Particles.h"
#include "tables/TableParticle.h"
#include "tables/TableUIEffect.h"

namespace {
struct EffectWords {
  std::string_view words, effect;
};
constexpr EffectWords effectWords[] = {
    {"projectile bullet arrow missile shot fireball cannonball", "Projectile"},
    {"heal cure recover revive", "Heal"},
    {"shield guard barrier", "Shield"},
    {"blast explo boom bomb", "Blast"},
    {"slash sword blade strike", "Slash"},
    {"fire flame burn", "Fire"},
    {"lightning thunder storm shock", "Lightning"},
    {"frost freeze snow _ice ice_", "Ice"},
    {"wake foam spray", "Wake"},
    {"splash water wave", "Splash"},
    {"poison curse debuff", "Poison"},
    {"stun dizzy", "Stars"},
    {"portal transfer teleport chuansong", "Portal"},
    {"click select target marker", "Marker"},
    {"dust smoke foot rush jump", "Dust"},
    {"aura buff halo level", "Aura"},
    {"hit impact", "Hit"},
    {"sparkle glint gather", "Sparkle"},
};
constexpr std::string_view skillEffects[] = {"Slash", "Fire", "Lightning", "Ice", "Splash", "Blast"};
constexpr float pixelsToAMetre = 70;

// Null if there is no such built-in template. `change` runs before the return, so it may capture
// the caller's locals by reference.
std::shared_ptr<Asset> CopyOf(std::string_view standIn, const std::string& path,
                              const std::function<void(Node&)>& change = nullptr) {
  const auto source = FindAsset<Template>(fmt::format("builtin/StandIns/{}", standIn));
  if (!source) return nullptr;
  Node& root = CopyApart(source->Root());
  root.SetName(LastName(path));
  if (change) change(root);
  return std::make_shared<Template>(root.Name(), root);
}

// Pages measure in pixels, and set the scale of an effect's root themselves.
void FitIntoPages(Node& root) {
  root.SetLayerBelow(layers::UI);
  for (Particles* cloud : root.GetAllBelow<Particles>(true)) {
    // Lengths and speeds need the same factor, or the cloud would change its shape: a size of 0.5
    // becomes 35, a velocity of 2 becomes 140.
    cloud->area = *cloud->area * pixelsToAMetre, cloud->velocity = *cloud->velocity * pixelsToAMetre;
    cloud->outward = *cloud->outward * pixelsToAMetre, cloud->size = *cloud->size * pixelsToAMetre;
  }
}

std::shared_ptr<Asset> EffectFor(const std::string& path) {
  if (auto blank = BlankTemplate(LastName(path))) return blank;
  // Cuts off the first folder: "particles/02_ui/x" gives "02_ui/x". Without a slash, `npos + 1`
  // wraps to 0 and the whole path stays.
  const std::string_view resource = std::string_view(path).substr(path.find('/') + 1);
  // Only the folder test ignores case; the table has to list the path exactly as written.
  if (text::Lower(resource).starts_with("02_ui/") ||
      std::ranges::count(tableUIEffectDao, resource, &TableUIEffect::resourceUrl) > 0) {
    return CopyOf("Effects/Sparkle", path, &FitIntoPages);
  }
  const auto listed = std::ranges::find(tableParticleDao, resource, &TableParticle::ResourceUrl);
  const TableParticle* row = listed == tableParticleDao.end() ? nullptr : *listed;
  const bool loops = row && row->IsLoop;
  const EffectWords* named = RowByWords(effectWords, resource);
  // Used only if no row of words fits. The hash ties the choice to the path instead of to chance:
  // 8 % 6 = 2 gives "Lightning".
  const std::string_view unnamed = loops ? "Aura"
                                   : resource.contains("skill")
                                       ? skillEffects[art::Hash(resource) % std::size(skillEffects)]
                                       : "Sparkle";
  return CopyOf(fmt::format("Effects/{}", named ? named->effect : unnamed), path, [&](Node& root) {
    // The table can make a cloud loop but does not stop one that loops already.
    for (Particles* cloud : root.GetAllBelow<Particles>(true)) cloud->SetLoop(cloud->Loop() || loops);
  });
}

StandInFor effects{AssetType::Template, "particles/", &EffectFor};
StandInFor hitStops{AssetType::Template, "hitstopcurve/",
                    [](const std::string& path) { return CopyOf("HitStop", path); }};
StandInFor flights{AssetType::Template, "projectilecurve/",
                   [](const std::string& path) { return CopyOf("Flight", path); }};
StandInFor flashes{AssetType::Template, "materialtrans/",
                   [](const std::string& path) { return CopyOf("Flash", path); }};
}
