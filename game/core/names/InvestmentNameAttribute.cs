using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with the name of an <c>InvestmentConfig</c>.</summary>
public sealed class InvestmentNameAttribute(string prefix = "") : NameAttribute(prefix);
