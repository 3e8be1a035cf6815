using System.Numerics;
using Engine.Ui;
using Game.Services;

namespace Game.Battle;

/// <summary>Parts that only some health bars have: growth, marks, a bar for time, and texts.</summary>
public sealed partial class HpSlider
{
    /// <summary>The bar grows until the full health is this many times what the fighter began with.</summary>
    private const float MostGrowth = 1.75f;

    private const float UsualWidth = 120, MostWidth = 200;
    private const float TipTime = 0.6f, TipStart = 30, TipEnd = 100, TipScale = 1.5f;

    private static readonly Color tipColor = new(1, 235 / 255f, 4 / 255f, 1);

    [View(Optional = true)] private RectTransform? Image_Process_BG = null, Image_Process = null;

    /// <summary>The full health from which on the bar does not grow any longer.</summary>
    private float fullLengthHP;

    /// <summary>Where the lines of <see cref="ShowHPLine"/> and <see cref="ShowHPLine2"/> are, as parts of the bar.</summary>
    private float linePart, linePart2;

    private float processTime, maxProcessTime;
    private bool isAddProcess, showsProcess;
    private int silentChanges;

    /// <summary>Whether a text tells of changes of the full health.</summary>
    public bool IsHPShowTip { get; set; } = true;

    /// <summary>Shows no text for the next change of the full health.</summary>
    public void SetNotShowHPMaxChangeTipOnce() => silentChanges++;

    [ForScripts]
    public void ClearNotShowHPMaxChangeTipCount() => silentChanges = 0;

    /// <summary>Marks the health below which a skill begins to work.</summary>
    public void ShowHPLine(bool show, float hpRatio)
    {
        linePart = hpRatio;
        Line?.SceneObject.SetActive(show);
        PlaceLine(Line, hpRatio);
    }

    /// <inheritdoc cref="ShowHPLine"/>
    public void ShowHPLine2(bool show, float hpRatio)
    {
        linePart2 = hpRatio;
        Line2?.SceneObject.SetActive(show);
        PlaceLine(Line2, hpRatio);
    }

    /// <summary>Shows a time that fills up or runs out.</summary>
    public void SetProcess(float current, float max, bool isAdd)
    {
        processTime = current;
        maxProcessTime = max;
        isAddProcess = isAdd;
        showsProcess = true;
    }

    /// <summary>Lets a text rise from the bar.</summary>
    public void ShowTips(string tips)
    {
        if (Text_Tips is not { } text)
            return;
        text.Text = LanguageManager.Instance.GetLanguageByTID(tips);
        text.Color = tipColor;
        text.SceneObject.SetActive(true);
        Tweens.New().Change(TipTime, progress =>
        {
            if (!text.Exists())
                return;
            text.Transform.LocalScale = new(float.Lerp(1, TipScale, progress));
            text.Transform.LocalPosition = new(0, float.Lerp(TipStart, TipEnd, progress), 0);
            text.SceneObject.SetActive(progress < 1);
        });
    }

    private void OnMaxHPUpdate(long oldMax, long newMax)
    {
        if (IsHPShowTip)
        {
            if (silentChanges > 0)
                silentChanges--;
            else
                GameLogic.ShowHPMaxChange(newMax - oldMax);
        }

        OnMaxHPUpdateInternal();
    }

    private void OnShieldAbsorptionValueUpdate(int type, long value) => OnMaxHPUpdateInternal();

    /// <summary>Makes the bar longer when the hero's full health has grown.</summary>
    private void OnMaxHPUpdateInternal()
    {
        var startHP = Data.attribute.GetHPBase();
        var width = MostWidth;
        if (startHP > 0)
            width = Math.Min(Math.Min(fullLengthHP, Data.MaxHP) / startHP * UsualWidth, MostWidth);
        HP_BG.SizeDelta = HP_BG.SizeDelta with { X = width };
        if (HPSlider.Transform is RectTransform sliderRect)
            sliderRect.SizeDelta = sliderRect.SizeDelta with { X = width };
        UpdateHP();
        Fill(HP_FG_Reduce, trailingFill);
        PlaceLine(Line, linePart);
        PlaceLine(Line2, linePart2);
    }

    private void PlaceLine(RectTransform? line, float part)
    {
        if (line is not null && part != 0)
            line.AnchoredPosition = new Vector2(part * HP_BG.Size.X, 0);
    }

    private void UpdateProcess()
    {
        if (!showsProcess)
            return;
        var isRunning = isAddProcess ? processTime < maxProcessTime : processTime > 0;
        showsProcess = isRunning && entity is { IsSelf: true };
        Image_Process_BG?.SceneObject.SetActive(showsProcess);
        Image_Process?.SceneObject.SetActive(showsProcess);
        if (Image_Process is { } bar && Image_Process_BG is { } background && showsProcess)
            bar.SizeDelta = bar.SizeDelta with { X = background.Size.X * Math.Clamp(processTime / maxProcessTime, 0, 1) };
        processTime += isAddProcess ? BattleTime.Delta : -BattleTime.Delta;
    }
}
