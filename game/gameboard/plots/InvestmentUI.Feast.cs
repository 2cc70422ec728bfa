using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using Moonforge.Hud;

namespace Moonforge.Board;

/// <summary>What makes buying a pleasure: levels count up, and a new rank is a small feast.</summary>
public sealed partial class InvestmentUI
{
    private const float PULSE_TIME = 0.1f;
    private const float PULSE_SCALE = 1.2f;
    private const float COUNT_TIME = 0.3f;
    private const float SPARKS_INTERVAL = 0.2f;

    /// <summary>How far above the level they rise, which can be read meanwhile.</summary>
    private const float SPARKS_HEIGHT = 76;

    private static readonly Color s_sparksColor = new(0.55f, 0.96f, 0.82f);

    /// <summary>A medal over the building, which then flies to its place on the card. A card in a dialog goes without.</summary>
    public SceneObject? rankUpPfx;

    public Image? medal;

    private int m_purchaseAmount;
    private float m_shownLevel;
    private Tween? m_levelCount;

    /// <summary>What the card says of its level and of what a tap adds.</summary>
    private (int Level, int Amount)? m_toldLevel;

    /// <summary>The medal has come to the card.</summary>
    public void OnMedalLanded()
    {
        // Whoever leaves for a market or comes home from one may take the workshop away under it.
        if (!GameManager.IsReady())
            return;
        rankMark?.Sprite = GetMedal();
        Swell(rankMark);
    }

    public void EndFeast() => rankUpPfx?.SetActive(false);

    private void ResetFeast()
    {
        EndFeast();
        m_levelCount?.Cancel();
        m_levelCount = null;
        m_toldLevel = null;
    }

    private void RefreshLevel()
    {
        if (m_levelCount is not { IsOver: false })
            m_shownLevel = investments.GetInvestmentLevel(investmentConfig!.name);
        var told = ((int)m_shownLevel, m_purchaseState == PurchaseState.Purchasable ? m_purchaseAmount : 0);
        if (told == m_toldLevel)
            return;
        m_toldLevel = told;
        var (level, amount) = told;
        var shownLevel = amount > 0
            ? LocalizationManager.instance.GetText("InvestmentBuyLevelAndBuyAmount", new Dictionary<string, string>
            {
                ["level"] = StringUtil.FormatInt(level),
                ["buy"] = StringUtil.FormatInt(amount),
            })
            : StringUtil.FormatInt(level);
        levelLabel?.Text = $"{LocalizationManager.instance.GetText("InvestmentUI_Level")} {shownLevel}";
    }

    private void PulseLevel()
    {
        if (levelLabel?.Object is not { } label)
            return;
        Tween.CancelAll(label);
        label.LocalScale = Vector2.One;
        Tween.Scale(label, new Vector2(PULSE_SCALE), PULSE_TIME).Repeat(2, comesBack: true);
        m_levelCount = Tween.Value(label, m_shownLevel, investments.GetInvestmentLevel(investmentConfig!.name), COUNT_TIME, level =>
        {
            m_shownLevel = level;
            RefreshLevel();
        });
    }

    /// <summary>What helps people learn is worth a word.</summary>
    private void ShowSparks(List<IReward>? rewards)
    {
        if (levelLabel?.Object is not { } label)
            return;
        var sparks = (rewards ?? []).OfType<ResourceReward>().Where(reward => reward.resourceName == ResourceName.WORKERS).ToList();
        for (var i = 0; i < sparks.Count; i++)
        {
            UIFlyUp.CreateAndAttachBonus(label, new()
            {
                text = "+" + StringUtil.Abbreviate(sparks[i].amount, 3, true),
                textColor = s_sparksColor,
                iconSprite = SpriteManager.instance.GetResourceIcon(ResourceName.WORKERS),
                delay = i * SPARKS_INTERVAL,
                offset = new Vector2(0, SPARKS_HEIGHT),
            }, "TextFlyUp");
        }
    }

    private void CelebrateRank()
    {
        if (!rankUpPfx.Exists())
            return;
        AudioManager.instance.PlayEffect("RankUp");
        rankUpPfx.SetActive(false);
        medal?.Sprite = GetMedal();
        rankUpPfx.SetActive(true);
    }

    /// <summary>There is light enough now.</summary>
    private void WelcomePurchase() => Swell(purchaseButton);

    private static void Swell(Component? part)
    {
        // Weak devices go without.
        if (part?.GetComponent<Overshoot>() is not { Enabled: true } overshoot)
            return;
        overshoot.Enabled = false;
        overshoot.Enabled = true;
    }
}
