using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>A narrator says one thing.</summary>
public class NarratorDialog : BaseDialog;
