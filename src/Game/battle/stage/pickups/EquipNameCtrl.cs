using Engine.Ui;
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>The name that floats above an item or a skill on the floor.</summary>
public sealed partial class EquipNameCtrl : Component, ILateUpdate
{
    private const int RussianLanguage = 30;

    /// <summary>How far the name is above the pickup, on a screen of the height for which windows are designed.</summary>
    private const float HeightAbove = 70;

    private const float PlateMargin = 20;

    [View] public Image Image_BG = null!;
    [View] public Label Text_Name = null!;

    private FoodBase? item;

    public void Init(FoodEquipBase equip)
    {
        if (equip.equipone is not { } piece)
            return;
        var space = LanguageManager.Instance.GetLanguageID() == RussianLanguage ? " " : "";
        Show(equip, piece.Overlying ? $"{piece.NameString}{space}x{piece.Count}" : piece.NameString);
        Text_Name.Color = LocalSave.QualityColors(piece.Quality);
    }

    public void InitSkill(FoodSkillBase skill, int skillId) => Show(skill, LanguageManager.Instance.GetSkillName(skillId));

    /// <summary>Makes the plate as wide as the name.</summary>
    public void AutoSetBg()
    {
        if (Image_BG.SceneObject.Transform is RectTransform plate)
            plate.SizeDelta = plate.SizeDelta with { X = Text_Name.PreferredWidth + PlateMargin };
    }

    void ILateUpdate.LateUpdate()
    {
        if (!item.Exists())
            return;
        var point = Utils.WorldToUIPoint(item.Transform.Position)
            + new System.Numerics.Vector3(0, HeightAbove * GameLogic.Height / GameLogic.DesignHeight, 0);
        // Beside the wall a long name would leave the screen.
        Transform.Position = Utils.KeepOnScreen(point, Text_Name.PreferredWidth + PlateMargin);
    }

    private void Show(FoodBase pickup, string name)
    {
        item = pickup;
        Text_Name.Text = name;
        AutoSetBg();
    }
}
