#pragma once

// Makes the manipulatives' components known by name, after the host's.
void RegisterManipulativesTypes();
