namespace Game.Save;

/// <summary>How the hero looks: as a fashion, as something from the wardrobe, or in the worn clothes.</summary>
public sealed partial class LocalSave
{
    private const int Choice = 353, ShowsFashion = 0, ShowsWardrobe = 2;
    private const int Clothes = 2; // their place

    /// <summary>The hero's model; empty when there is none.</summary>
    public string Equip_GetCloth(bool IsOther)
    {
        var run = IsOther ? Other.RunData : RunData;
        var choice = (IsOther ? Other.SettingData.CustomData : Player.GetSetting().CustomData)[Choice];
        if (run.FashionBox.UseFashionID >= 2 && choice == ShowsFashion && LocalModelManager.Instance.Fashion_fashion.GetBeanById((int)run.FashionBox.UseFashionID) is { } fashion)
        {
            var form = run.FashionBox.UseFasionParam is byte.MaxValue ? 0 : run.FashionBox.UseFasionParam;
            if (fashion.Wearers.ElementAtOrDefault(form) is not (>= 1 and var id))
                return "";
            if (LocalModelManager.Instance.Character_Char.GetBeanById(id) is { } character)
                return character.ModelID ?? "";
        }

        if (choice == ShowsWardrobe && run.Head.UseWardrobeID != ushort.MaxValue && LocalModelManager.Instance.Wardrobe.GetBeanById(run.Head.UseWardrobeID) is { } look)
            return look.ModelName ?? "";
        return Row((IsOther ? OtherBox : Worn).GetItem(Clothes)) is { EquiModelID: > 0 and var clothes } ? clothes.ToString() : "";
    }

    /// <summary>The wings of a model; -1 when it has none.</summary>
    public int GetFashionModelWing(string? NowModelID) => string.IsNullOrEmpty(NowModelID) ? -1
        : LocalModelManager.Instance.Character_Char.GetAllBeans().Find(row => row.ModelID == NowModelID)?.WingID ?? -1;
}
