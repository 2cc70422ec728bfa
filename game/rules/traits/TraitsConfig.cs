namespace Moonforge.Rules;

/// <summary>Holds no settings yet; its file must be there all the same.</summary>
public class TraitsConfig;
