#pragma once

// Makes the labeler, the word breaker and the syllable splitter known by name, after what all word layouts share.
void RegisterWordPartsTypes();
