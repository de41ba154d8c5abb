#pragma once
#include "host/Host.h"

namespace Ombrel::WordLayouts {

// The clips that name the two kinds of token.
inline constexpr auto ConsonantVOName = "consonant", VowelVOName = "vowel";

// Base of the views that hand out consonant and vowel tokens. The tokens are children of two pools, and take turns.
template <class TToken>
class TokenPoolsView : public Host::Component {
 public:
  using Token = Host::Ref<TToken>;
  using Tokens = std::vector<Token>;

  static void Describe(Host::Description<TokenPoolsView>& d) {
    d.Field("CPool", &TokenPoolsView::CPool).Field("VPool", &TokenPoolsView::VPool);
  }

  Host::Ref<Host::SceneObject> CPool, VPool;
  Tokens CContainers, VContainers;  // the free ones
  Tokens UsedCVContainers;

  // Each switches its token on; an empty pool gives none.
  Token GetCToken() { return GetUnusedContainer(CContainers, UsedCVContainers); }
  Token GetVToken() { return GetUnusedContainer(VContainers, UsedCVContainers); }

  static Token GetUnusedContainer(Tokens& containers, Tokens& usedContainers) {
    if (containers.empty()) return nullptr;
    Token token = usedContainers.emplace_back(containers.front());
    containers.erase(containers.begin());
    token->Owner().SetActive(true);
    return token;
  }

  static void ReturnContainer(Token container, Tokens& containers, Tokens& usedContainers) {
    std::erase(usedContainers, container);
    containers.push_back(container);
    container->Owner().SetActive(false);
  }

  void ToggleVisibility(bool active) { Owner().SetActive(active); }
  Host::Task<> UpdateView() { return {}; }  // it is always up to date

 protected:
  void GatherTokens() {
    CContainers = TokensOf(*CPool);
    VContainers = TokensOf(*VPool);
    UsedCVContainers.clear();
  }

 private:
  static Tokens TokensOf(const Host::SceneObject& pool) {
    Tokens tokens;
    for (auto& child : pool.Children())
      if (Token token = child->Get<TToken>()) tokens.push_back(token);
    return tokens;
  }
};

}  // namespace Ombrel::WordLayouts
