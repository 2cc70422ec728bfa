namespace Moonforge.Engine.Templates;

/// <summary>Something in a template file that makes no sense, with the place where it stands.</summary>
public sealed class TemplateException(TemplatePlace place, string message) : Exception($"{place}: {message}");
