#pragma once
#include "framework/core/Singleton_Enjin.h"

// Rows of lists, made ahead so that scrolling and chatting make none; by the path of their template.
class ResourceManager : public Singleton_Enjin<ResourceManager> {
 public:
  void InitPool(const std::string& path, int size);
  void InitChatItemPool();  // at the start of each scene
  void UnInitPool();        // all of them

  // None without a pool; with `autoCreate`, one of that size is made first.
  Node* GetObjectFromPool(const std::string& path, bool autoActive = true, int autoCreate = 0);
  void ReturnObjectToPool(Node* copy);

 private:
  std::set<std::string> pools;
};
extern template ClassInfo& ClassInfo::Of<ResourceManager>();
