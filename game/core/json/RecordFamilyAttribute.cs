namespace Moonforge.Core;

/// <summary>
/// Marks the root of a family of records that files name by "$type". Every class below such a root can be read, and no
/// other: a new record needs nothing but its own file.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface, Inherited = false)]
public sealed class RecordFamilyAttribute : Attribute;
