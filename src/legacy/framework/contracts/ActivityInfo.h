/*
 * Describes an activity by five values, as an interface and as a plain record that stores them.
 * The record counts as equal to any implementation of the interface with the same values, since it
 * compares through the getters.
 */
#pragma once
#include <string>

#include "host/types/Description.h"

namespace Ombrel::DescriptiveDataServices::V1::Payloads {

// What an activity is.
class IActivityInfo {
 public:
  virtual ~IActivityInfo() = default;

  // Text is returned by value, so changing the result leaves the activity as it is; only the
  // setters change it.
  virtual std::string Id() const = 0;
  virtual void SetId(std::string value) = 0;
  virtual std::string Type() const = 0;
  virtual void SetType(std::string value) = 0;
  virtual std::string Label() const = 0;
  virtual void SetLabel(std::string value) = 0;
  virtual std::string Name() const = 0;
  virtual void SetName(std::string value) = 0;
  virtual int BuildId() const = 0;
  virtual void SetBuildId(int value) = 0;
};

// The plain record of that.
class ActivityInfo : public Host::Object, public virtual IActivityInfo {
 public:
  static void Describe(Host::Description<ActivityInfo>& d);

  std::string Id() const override { return _id; }
  // Takes the text by value and moves it in, so a caller that passes a temporary pays for no copy.
  void SetId(std::string value) override { _id = std::move(value); }
  std::string Type() const override { return _type; }
  void SetType(std::string value) override { _type = std::move(value); }
  std::string Label() const override { return _label; }
  void SetLabel(std::string value) override { _label = std::move(value); }
  std::string Name() const override { return _name; }
  void SetName(std::string value) override { _name = std::move(value); }
  int BuildId() const override { return _buildId; }
  void SetBuildId(int value) override { _buildId = value; }

  bool Equals(const Host::Object* other) const;  // any IActivityInfo with the same values
  bool Equals(const IActivityInfo& other) const;
  // Depends on values that the setters can change, so a record used as a key in a hash table must
  // not be altered while it is in there.
  std::size_t GetHashCode() const;

 private:
  std::string _id;
  std::string _type;
  std::string _label;
  std::string _name;
  // Needs its initial value, as an int would otherwise start out undefined, while the strings
  // start empty by themselves.
  int _buildId = 0;
};

}  // namespace Ombrel::DescriptiveDataServices::V1::Payloads
