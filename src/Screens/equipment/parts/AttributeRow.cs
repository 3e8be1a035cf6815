namespace Screens.Equipment;

/// <summary>A line about an attribute: its icon, its name and its value. Views may lack some of these.</summary>
public abstract partial class AttributeRow : Component
{
    protected const int IconEffect = 10008141;
    private const float NarrowFont = 22, MaxNarrowWidth = 112;

    private static readonly Color lockedColor = new(0.5f, 0.5f, 0.5f);

    [View(Optional = true)] protected SceneObject? mEffectTran;
    [View(Optional = true)] protected Label? AttrName, Text_Attr, Text_Num, Text_Icon;

    private TextLook? outline;

    /// <param name="isNarrow">Whether a long name may take two lines, which leaves more room for the value.</param>
    public void SetAttrName(string text, bool isNarrow = false)
    {
        AttrName?.Text = text;
        if (!isNarrow || AttrName is not { } name)
            return;
        name.MaxLines = 2;
        name.FontSize = NarrowFont;
        if (name.SceneObject.GetComponent<LayoutItem>() is { } layout)
            layout.Size = layout.Size with { X = Math.Min(name.PreferredWidth, MaxNarrowWidth) };
    }

    public void SetText(string text)
    {
        Text_Attr?.Text = text;
        SetUnlock(true);
    }

    /// <summary>Paints the row grey until the player has it.</summary>
    public void SetUnlock(bool isUnlocked)
    {
        Text_Attr?.Color = isUnlocked ? Color.White : lockedColor;
        ShowOutLine(isUnlocked);
    }

    public void ShowOutLine(bool isShown)
    {
        if (Text_Attr is null)
            return;
        outline ??= Text_Attr.Look;
        Text_Attr.Look = isShown ? outline : TextLook.Plain;
    }

    public void SetValue(string text)
    {
        Text_Num?.MaxLines = text.Contains('\n') ? 2 : 1;
        Text_Num?.Text = text;
    }

    public void SetIcon(string attribute) => Text_Icon?.Text = AttributeTexts.GetIcon(attribute);

    [ForScripts]
    public float GetTextHeight() => Text_Attr?.PreferredHeight ?? 0;

    public abstract void DestroyEffect();
}

/// <summary>A line about an attribute that an item has by itself.</summary>
public sealed class EquipInfoAttributeOne : AttributeRow
{
    private readonly EffectLoader effect = new();

    /// <param name="effectID">The effect; -1 for the usual one, which plays on the icon.</param>
    public void PlayEffect([IdOf("Fx_fx")] int effectID)
    {
        var parent = effectID is < 1 or IconEffect ? Text_Icon?.Transform : mEffectTran?.Transform;
        effect.PlayUIEffect(effectID < 1 ? IconEffect : effectID, parent);
    }

    [ForScripts]
    public void HideEffect() => effect.StopLoad();

    public override void DestroyEffect() => effect.StopLoad();
}
