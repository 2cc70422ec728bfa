using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Platform;

public sealed class LoginBonusTests : StartedGameTest
{
    private static int Letters => InboxManager.instance.GetUnclaimedInboxItems()?.Count(letter => letter.LocalizeName() == "Handle with care") ?? 0;

    private static int NamePlates => ItemManager.instance.GetItemCount("NamePlate", includeSubscriptions: false);

    [Fact]
    public void Who_signs_in_gets_a_letter_once_and_always_has_the_item()
    {
        StartGame();
        PivoraManager.instance.config!.loginBonusRedDotPostCreatedAtPeriod = 2 * 86_400;
        Assert.Equal((0, 0), (Letters, NamePlates));
        Assert.False(PivoraManager.instance.ShouldShowLoginBonusRedDot());
        Frames(1, 3 * 86_400);
        WaitUntil(PivoraManager.instance.ShouldShowLoginBonusRedDot);
        WaitUntil(() => Player.FindOrNull("SettingsButton/RedDot") != null);

        SignIn("Nell");
        Assert.Equal((1, 1), (Letters, NamePlates));
        Assert.False(PivoraManager.instance.ShouldShowLoginBonusRedDot());

        SignIn("Nell");
        User!.items.Clear();
        RestartProgram();
        Assert.Equal((1, 1), (Letters, NamePlates));
        Assert.Empty(Errors);
    }

    private void SignIn(string name)
    {
        Services.Publisher.SignIn(name);
        Frames(60);
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora && GameManager.IsReady());
    }
}
