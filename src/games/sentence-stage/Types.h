#pragma once

// Makes the classes known that the sentence stage's packet and content name.
void RegisterSentenceStageTypes();
