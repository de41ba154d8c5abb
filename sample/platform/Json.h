#pragma once

#include <filesystem>
#include <nlohmann/json.hpp>

namespace Sample {

using Json = nlohmann::ordered_json;

// Throws, naming the file, if it is missing or holds no JSON.
Json ReadJsonFile(const std::filesystem::path& file);

// Replaces the file in one step, so that an interruption leaves the old one whole.
void WriteJsonFile(const std::filesystem::path& file, const Json& json);

}  // namespace Sample
