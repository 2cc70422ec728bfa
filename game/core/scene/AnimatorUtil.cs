/*
 * Looks a parameter up in the animator's table by hash and type together; the overload for names
 * hashes first.
 */
using Moonforge.Engine.Animation;

namespace Halvix;

/// <summary>Asks what an animator can be told.</summary>
public static class AnimatorUtil
{
    public static bool HasParameterOfType(Animator? animator, string? name, AnimatorParameterType type) =>
        name != null && HasParameterOfType(animator, AnimatorParameter.HashOf(name), type);

    /// <summary>
    /// A missing animator or table gives false, because null == true is false.
    /// </summary>
    public static bool HasParameterOfType(Animator? animator, int nameHash, AnimatorParameterType type) =>
        animator.Exists() && animator.Table?.Parameters.Any(parameter => parameter.Type == type && parameter.Hash == nameHash) == true;
}
