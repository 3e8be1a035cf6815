using System.Numerics;
using Engine.Ui;
using Game.Services;

namespace Game.Battle;

/// <summary>Parts that only some health bars have: growth, marks, a bar for time, and texts.</summary>
public sealed partial class HpSlider
{
    /// <summary>The bar grows until the full health is this many times what the fighter began with.</summary>
    private const float MaxGrowth = 1.75f;

    private const float UsualWidth = 120, MaxWidth = 200;
    private const float TipSeconds = 0.6f, TipStartY = 30, TipEndY = 100, TipScale = 1.5f;

    /// <summary>Of the full health: a smaller change isn't worth a text.</summary>
    private const double SmallestChangeTold = 0.001;

    private static readonly Color tipColor = new(1, 235 / 255f, 4 / 255f, 1);

    [View(Optional = true)] private RectTransform? Image_Process_BG = null, Image_Process = null;

    /// <summary>The full health from which on the bar does not grow any longer.</summary>
    private float fullLengthHP;

    /// <summary>Where the lines of <see cref="ShowHPLine"/> and <see cref="ShowHPLine2"/> are, as parts of the bar.</summary>
    private float linePosition, linePosition2;

    private float processSeconds, maxProcessSeconds;
    private bool isFillingUp, isProcessShown;
    private int silentChangeCount;

    /// <summary>Whether a text tells of changes of the full health.</summary>
    public bool IsHPShowTip { get; set; } = true;

    /// <summary>Shows no text for the next change of the full health.</summary>
    public void SetNotShowHPMaxChangeTipOnce() => silentChangeCount++;

    [ForScripts]
    public void ClearNotShowHPMaxChangeTipCount() => silentChangeCount = 0;

    /// <summary>Marks the health below which a skill begins to work.</summary>
    public void ShowHPLine(bool show, float hpRatio)
    {
        linePosition = hpRatio;
        Line?.SceneObject.SetActive(show);
        PlaceLine(Line, hpRatio);
    }

    /// <inheritdoc cref="ShowHPLine"/>
    public void ShowHPLine2(bool show, float hpRatio)
    {
        linePosition2 = hpRatio;
        Line2?.SceneObject.SetActive(show);
        PlaceLine(Line2, hpRatio);
    }

    /// <summary>Shows a time that fills up or runs out.</summary>
    public void SetProcess(float current, float maxTime, bool isAdd)
    {
        processSeconds = current;
        maxProcessSeconds = maxTime;
        isFillingUp = isAdd;
        isProcessShown = true;
    }

    /// <summary>Lets a text rise from the bar.</summary>
    public void ShowTips(string tips)
    {
        if (Text_Tips is not { } text)
            return;
        text.Text = LanguageManager.Instance.GetLanguageByTID(tips);
        text.Color = tipColor;
        text.SceneObject.SetActive(true);
        Tweens.New().Change(TipSeconds, progress =>
        {
            if (!text.Exists())
                return;
            text.Transform.LocalScale = new(float.Lerp(1, TipScale, progress));
            text.Transform.LocalPosition = new(0, float.Lerp(TipStartY, TipEndY, progress), 0);
            text.SceneObject.SetActive(progress < 1);
        });
    }

    private void OnMaxHPUpdate(long oldMaxHp, long newMaxHp)
    {
        if (IsHPShowTip)
        {
            if (silentChangeCount > 0)
                silentChangeCount--;
            else if (Math.Abs(newMaxHp - oldMaxHp) >= newMaxHp * SmallestChangeTold
                && !Save.LocalSave.Instance.Resumption.CheckOffer()) // what a resumed run gives back is no change
                GameLogic.ShowHPMaxChange(newMaxHp - oldMaxHp);
        }

        OnMaxHPUpdateInternal();
    }

    private void OnShieldAbsorptionValueUpdate(int type, long value) => OnMaxHPUpdateInternal();

    /// <summary>Makes the bar longer when the hero's full health has grown.</summary>
    private void OnMaxHPUpdateInternal()
    {
        var startHP = Data.attribute.GetHPBase();
        var width = MaxWidth;
        if (startHP > 0)
        {
            // An item may raise the health with which the hero starts. That makes the bar no shorter.
            var countedHP = Math.Min(Math.Max(fullLengthHP, startHP), Data.MaxHP);
            width = Math.Min(countedHP / startHP * UsualWidth, MaxWidth);
        }
        HP_BG.SizeDelta = HP_BG.SizeDelta with { X = width };
        if (HPSlider.Transform is RectTransform sliderRect)
            sliderRect.SizeDelta = sliderRect.SizeDelta with { X = width };
        UpdateHP();
        SetFill(HP_FG_Reduce, trailingFill);
        PlaceLine(Line, linePosition);
        PlaceLine(Line2, linePosition2);
    }

    private void PlaceLine(RectTransform? line, float position)
    {
        if (line is not null && position != 0)
            line.AnchoredPosition = new Vector2(position * HP_BG.Size.X, 0);
    }

    private void UpdateProcess()
    {
        if (!isProcessShown)
            return;
        var isRunning = isFillingUp ? processSeconds < maxProcessSeconds : processSeconds > 0;
        isProcessShown = isRunning && entity is { IsSelf: true };
        Image_Process_BG?.SceneObject.SetActive(isProcessShown);
        Image_Process?.SceneObject.SetActive(isProcessShown);
        if (Image_Process is { } bar && Image_Process_BG is { } background && isProcessShown)
            bar.SizeDelta = bar.SizeDelta with { X = background.Size.X * Math.Clamp(processSeconds / maxProcessSeconds, 0, 1) };
        processSeconds += isFillingUp ? BattleTime.Delta : -BattleTime.Delta;
    }
}
