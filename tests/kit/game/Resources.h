#pragma once
#include "engine/bundles/BundleFile.h"

// Writes resources as the build does: bundles of texts, and what lists them.
//   Resources resources;
//   const int icons = resources.Bundle("ui/icons.ab");
//   resources.Text("UIPicture/flag", icons, "red");
//   resources.Write();
class Resources {
 public:
  int Bundle(std::string path, std::vector<int> needs = {}, int type = 1);
  void Text(const std::string& path, int bundle, std::string bytes, const std::vector<int>& needs = {});
  void Scene(const std::string& path, int bundle, std::string nodes);
  void Write() const;  // into the writable folder
  static void Put(const std::string& file, std::string_view bytes);

 private:
  struct Listed {
    std::string path;
    int type;
    std::vector<int> needs;
    std::vector<BundleInput> objects;
  };
  void Add(AssetType type, const std::string& path, int bundle, std::string bytes, const std::vector<int>& needs);

  std::vector<Listed> bundles;
  std::string assets = "path\tbundle\ttype\tneeds\n";
};
