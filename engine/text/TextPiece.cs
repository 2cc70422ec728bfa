using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Text;

/// <summary>A part of a text that looks the same throughout, or a picture in it.</summary>
internal sealed record TextPiece(
    string Text, FontWeight Weight, Color? Color = null, string? Link = null, bool IsUnderlined = false, Sprite? Sprite = null);
