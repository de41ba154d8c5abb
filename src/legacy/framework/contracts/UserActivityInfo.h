/*
 * Holds a child's plays, favourite mark and build id for one activity, behind an interface and
 * with a record that compares by value.
 */
#pragma once
#include "host/types/Description.h"

namespace Ombrel::DescriptiveDataServices::V1::Payloads {

// What one child has done with an activity.
class IUserActivityInfo {
 public:
  virtual ~IUserActivityInfo() = default;

  virtual int Plays() const = 0;
  virtual void SetPlays(int value) = 0;
  virtual bool IsFavorite() const = 0;
  virtual void SetIsFavorite(bool value) = 0;
  virtual int BuildId() const = 0;
  virtual void SetBuildId(int value) = 0;
};

// The plain record of that.
class UserActivityInfo final : public Host::Object, public virtual IUserActivityInfo {
 public:
  // A new field has to be added here, in Equals() and, if it is to count, in GetHashCode().
  static void Describe(Host::Description<UserActivityInfo>& d);

  int Plays() const override { return _plays; }
  void SetPlays(int value) override { _plays = value; }
  bool IsFavorite() const override { return _isFavorite; }
  void SetIsFavorite(bool value) override { _isFavorite = value; }
  int BuildId() const override { return _buildId; }
  void SetBuildId(int value) override { _buildId = value; }

  bool Equals(const Host::Object* other) const;  // any IUserActivityInfo with the same values
  bool Equals(const IUserActivityInfo& other) const;
  // Follows the current values, so don't change a record while it is a key in a hashed container.
  std::size_t GetHashCode() const;

 private:
  // The initial values make a new record equal to another new one.
  int _plays = 0;
  bool _isFavorite = false;
  int _buildId = 0;
};

}  // namespace Ombrel::DescriptiveDataServices::V1::Payloads
