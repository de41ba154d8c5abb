/*
 * Defines one exception class per misuse of drag and drop, so that a caller can catch a single
 * case by its type, or all of them through the shared base. Each constructor takes just the facts
 * that its text needs, such as an object's name or a type, and passes them to the base, which
 * fills the numbered places and hands the finished text to the host's exception. Types are turned
 * into full names on the way. Most item errors have a counterpart for zones, so a change to one
 * usually concerns the other.
 */
#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"
#include "host/core/TypeName.h"

namespace Ombrel::Reading::DragAndDrop {

// Base of the errors of drag and drop, with the texts that items and zones share.
struct DragAndDropException : Host::Exception {
 protected:
  // Protected, so that only derived errors can be built. The format arrives as an ordinary
  // string_view, so the compiler can't check its places against the arguments; whoever edits a
  // text has to keep the two in step.
  template <class... A>
  explicit DragAndDropException(std::string_view format, const A&... arguments)
      : Exception(Host::Format(format, arguments...)) {}

  // Shared by the item and the zone version of the error, so an edit changes both. Place {0} is
  // the object's name.
  static constexpr auto Several =
      "GameObject <color=lime>{0}</color> can't have multiple DragItem components on them before being registered";
  static constexpr auto Twice =
      "GameObject <color=lime>{0}</color> can't be registered to the DragAndDropService twice at the same time";
  // The two literals join into one string, so the space that ends the first is what separates the
  // words.
  static constexpr auto NotRegistered =
      "A DropZone <color=lime>{0}</color> was attemped to be Unregistered from the DragAndDropService, but it wasn't "
      "registered first. Did you attempt to unregister it twice?";
};

// Schemas.

struct DragAndDropServiceNullSchemaException : DragAndDropException {
  // The schema manager throws this from CheckSchemaState when no schema is set, and passes its own
  // type for {0}.
  explicit DragAndDropServiceNullSchemaException(std::type_index type)
      : DragAndDropException(
            "Function <color=lime>{0}</color> was attemped to be called from the DragAndDropService without a "
            "registered Schema. Did you call <color=lime>RegisterDragAndDropSchema</color>?",
            Host::FullTypeName(type)) {}
};

// Reports that creating an instance failed, whereas the next error rejects a type that could not
// have an instance at all.
struct DragAndDropInvalidSchemaTypeException : DragAndDropException {
  explicit DragAndDropInvalidSchemaTypeException(std::type_index type)
      : DragAndDropException(
            "There was an error creating DragAndDropSchema instance of type {0}. Double check your typing",
            Host::FullTypeName(type)) {}
};

struct DragAndDropInvalidSchemaTypeInheritanceException : DragAndDropException {
  explicit DragAndDropInvalidSchemaTypeInheritanceException(std::type_index type)
      : DragAndDropException(
            "Can't register a DragAndDropSchema type <color=lime>{0}</color> that is abstract or an interface",
            Host::FullTypeName(type)) {}
};

// Items.

struct DragAndDropDragItemNullSceneObjectException : DragAndDropException {
  // Takes no name, because a null object has none to give.
  DragAndDropDragItemNullSceneObjectException()
      : DragAndDropException("Can't register (a) DragItem(s) on a null GameObject(s)") {}
};

// Carries a type instead of an object's name, since the complaint is about the class and not about
// the object it was meant for.
struct DragAndDropDragItemInvalidInheritanceException : DragAndDropException {
  explicit DragAndDropDragItemInvalidInheritanceException(std::type_index type)
      : DragAndDropException("Can't register a DragItem type <color=lime>{0}</color> that is abstract or an interface",
                             Host::FullTypeName(type)) {}
};

struct DragAndDropDragItemMultiComponentRegistrationException : DragAndDropException {
  explicit DragAndDropDragItemMultiComponentRegistrationException(const std::string& name)
      : DragAndDropException(Several, name) {}
};

// Both types are std::type_index, so the compiler won't notice if they are swapped: the one
// already on the object comes first. For an object Card with type A on it and B requested, the
// text says that Card already has A and that B was to be added.
struct DragAndDropDragItemTypeMismatchRegistrationException : DragAndDropException {
  DragAndDropDragItemTypeMismatchRegistrationException(const std::string& name, std::type_index existing,
                                                       std::type_index wanted)
      : DragAndDropException(
            "GameObject <color=lime>{0}</color> already has a DragItem type <color=lime>{1}</color> on it (trying to "
            "add <color=lime>{2}</color>)",
            name, Host::FullTypeName(existing), Host::FullTypeName(wanted)) {}
};

// Concerns one object registered again while its registration still stands; the MultiComponent
// error above is about several components on one object.
struct DragAndDropDragItemMultiRegistrationException : DragAndDropException {
  explicit DragAndDropDragItemMultiRegistrationException(const std::string& name) : DragAndDropException(Twice, name) {}
};

struct DragAndDropServiceDragItemUnregistrationException : DragAndDropException {
  explicit DragAndDropServiceDragItemUnregistrationException(const std::string& name)
      : DragAndDropException(NotRegistered, name) {}
};

// One class serves registering and unregistering, for a single item as well as for a list.
struct DragAndDropServiceNullDragItemRegistrationException : DragAndDropException {
  DragAndDropServiceNullDragItemRegistrationException()
      : DragAndDropException(
            "(A) null DragItem(s) was attemped to be Registered to or Unregistered from the DragAndDropService. Double "
            "check your Registration/Unregistration step.") {}
};

// By its text, the answers may be null as a whole but not differ in number: three items go with
// three answers or with a null list, not with two.
struct DragAndDropDragItemListAnswerMismatchException : DragAndDropException {
  DragAndDropDragItemListAnswerMismatchException()
      : DragAndDropException(
            "Can't register a list of DragItems without an equally sized list of dragAnswers (or a null list)") {}
};

// Null data has no type that could be named, so it gets an error apart from the mismatch below,
// which names the given type.
struct NullDragItemDataException : DragAndDropException {
  NullDragItemDataException()
      : DragAndDropException(
            "Can't recast a null pointer to a different datatype while registering the DragItem with the "
            "DragAndDropService") {}
};

// The three types fill the text in order: the class of the data handed over, the class that the
// component requires, and the component's own class.
struct DragItemDataTypeMismatchException : DragAndDropException {
  DragItemDataTypeMismatchException(std::type_index given, std::type_index required, std::type_index component)
      : DragAndDropException(
            "Can't recast the DragItem Data {0} provided to an incompatible datatype {1} While registering the "
            "DragItem with the DragAndDropService for type {2}",
            Host::FullTypeName(given), Host::FullTypeName(required), Host::FullTypeName(component)) {}
};

// The name is that of the item that was to move, as the null target can't be named.
struct DragAndDropNullTweenTargetException : DragAndDropException {
  explicit DragAndDropNullTweenTargetException(const std::string& name)
      : DragAndDropException("A null reference was passed to TweenTo for DragItem <color=lime>{0}</color>", name) {}
};

// Zones.

struct DragAndDropDropZoneNullSceneObjectException : DragAndDropException {
  DragAndDropDropZoneNullSceneObjectException()
      : DragAndDropException("Can't register (a) DropZone(s) on a null GameObject(s)") {}
};

struct DragAndDropDropZoneInvalidInheritanceException : DragAndDropException {
  explicit DragAndDropDropZoneInvalidInheritanceException(std::type_index type)
      : DragAndDropException("Can't register a DropZone type <color=lime>{0}</color> that is abstract or an interface",
                             Host::FullTypeName(type)) {}
};

struct DragAndDropDropZoneMultiComponentRegistrationException : DragAndDropException {
  explicit DragAndDropDropZoneMultiComponentRegistrationException(const std::string& name)
      : DragAndDropException(Several, name) {}
};

// As with items, the existing type comes before the wanted one, and a swap would compile
// unnoticed.
struct DragAndDropDropZoneTypeMismatchRegistrationException : DragAndDropException {
  DragAndDropDropZoneTypeMismatchRegistrationException(const std::string& name, std::type_index existing,
                                                       std::type_index wanted)
      : DragAndDropException(
            "GameObject <color=lime>{0}</color> already has a DropZone type <color=lime>{1}</color> on it (trying to "
            "add <color=lime>{2}</color>)",
            name, Host::FullTypeName(existing), Host::FullTypeName(wanted)) {}
};

struct DragAndDropDropZoneMultiRegistrationException : DragAndDropException {
  explicit DragAndDropDropZoneMultiRegistrationException(const std::string& name) : DragAndDropException(Twice, name) {}
};

struct DragAndDropServiceDropZoneUnregistrationException : DragAndDropException {
  explicit DragAndDropServiceDropZoneUnregistrationException(const std::string& name)
      : DragAndDropException(NotRegistered, name) {}
};

struct DragAndDropServiceDropZoneNullRegistrationException : DragAndDropException {
  DragAndDropServiceDropZoneNullRegistrationException()
      : DragAndDropException("(A) null DropZone(s) was attemped to be Unregistered from the DragAndDropService") {}
};

// The same rule as for the items' answers: either a null list, or one drop transform for each
// zone.
struct DragAndDropDragItemListDropTransformMismatchException : DragAndDropException {
  DragAndDropDragItemListDropTransformMismatchException()
      : DragAndDropException(
            "Can't register a list of DropZone without an equally sized list of dropTransforms (or a null list)") {}
};

struct NullDropZoneDataException : DragAndDropException {
  NullDropZoneDataException()
      : DragAndDropException(
            "Can't recast a null pointer to a different datatype  While registering the DropZone with the "
            "DragAndDropService") {}
};

// Takes its types in the order given, required, component. For a BinDropZone, which asks for
// BinDropZoneData, plain DropZoneData would fill {0}, BinDropZoneData {1} and BinDropZone {2}.
struct DropZoneDataTypeMismatchException : DragAndDropException {
  DropZoneDataTypeMismatchException(std::type_index given, std::type_index required, std::type_index component)
      : DragAndDropException(
            "Can't recast the DropZoneData {0} provided to an incompatible datatype {1} While registering the DropZone "
            "with the DragAndDropService for Type {2}",
            Host::FullTypeName(given), Host::FullTypeName(required), Host::FullTypeName(component)) {}
};

// Thrown by BinDropZone::OnInit when the optional list of points has no value. A list that is
// present but empty doesn't lead here.
struct BinDropZoneInitException : DragAndDropException {
  explicit BinDropZoneInitException(const std::string& name)
      : DragAndDropException("DragAndDropService Can't initialize BinDropZone {0} no attachment points wer provided ",
                             name) {}
};

}  // namespace Ombrel::Reading::DragAndDrop
