using Engine;
using Engine.Ui;
using Game.Services;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>One attribute: its sign, its name and its value.</summary>
public sealed partial class EquipInfoAttributeOne : Component
{
    private const int IconEffect = 10008141;
    private const string IconText = "总图集图标";

    [View(Optional = true)] private SceneObject? mEffectTran;
    [View(Optional = true)] private Label? AttrName, Text_Attr, Text_Num, Text_Icon;

    private readonly EffectLoader effect = new();

    public void SetAttrName(string text) => AttrName?.Text = text;

    public void SetText(string text)
    {
        Text_Attr?.Text = text;
        SetUnlock(true);
    }

    /// <summary>What the player does not have yet is gray.</summary>
    public void SetUnlock(bool value) => Text_Attr?.Color = value ? Color.White : new(0.5f, 0.5f, 0.5f);

    public void SetValue(string text) => Text_Num?.Text = text;

    public void SetIcon(string attribute)
    {
        var number = LocalModelManager.Instance.EquipAttr_Fight.GetAttrTypeNum(attribute);
        var icon = number < 0 ? "" : LanguageManager.Instance.GetLanguageByTID(IconText, number);
        if (!icon.Contains(IconText))
            Text_Icon?.Text = icon;
    }

    public float GetTextHeight() => Text_Attr?.PreferredHeight ?? 0;

    /// <param name="EffectID">Below 1 the usual one, on the sign.</param>
    public void PlayEffect(int EffectID) =>
        effect.PlayUIEffect(EffectID < 1 ? IconEffect : EffectID, EffectID is < 1 or IconEffect ? Text_Icon?.Transform : mEffectTran?.Transform);

    public void HideEffect() => effect.StopLoad();

    public void DestroyEffect() => effect.StopLoad();
}
