#pragma once

// Makes the round and the workspaces of multiple choice known by name, after the template framework's.
void RegisterMultipleChoiceTypes();
