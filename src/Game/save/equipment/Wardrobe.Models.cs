using ClientLogic.Data;

namespace Game.Save;

// How the hero looks: as a fashion, as something from the wardrobe, or in the worn clothes.
public sealed partial class Wardrobe
{
    /// <summary>
    /// What the player has chosen to show, as <see cref="PlayerSlot.ShownLook"/> keeps it. Any other number stands for his clothes.
    /// </summary>
    private const int FashionLook = 0, WardrobeLook = 2;

    [IdOf("Character_Char")] private const int Hero = 1001;

    /// <summary>The first id that a fashion can have. Lower ones say that none is worn.</summary>
    private const int FirstFashionId = 2;

    /// <summary>The hero's body when he wears nothing that changes it.</summary>
    public static string UsualModel => LocalModelManager.Instance.Character_Char.GetBeanById(Hero)?.ModelID ?? "";

    /// <summary>The model of the hero, or of the player who is looked at; empty when there is none.</summary>
    public string ModelOf(bool isOther)
    {
        var run = isOther ? save.OtherPlayer.RunData : save.RunData;
        var shownLook = isOther ? save.OtherPlayer.SettingData.CustomData[PlayerSlot.ShownLook] : save.CustomData[PlayerSlot.ShownLook];
        var model = shownLook switch
        {
            FashionLook => FashionModel(run.FashionBox.UseFashionID, run.FashionBox.UseFasionParam),
            WardrobeLook => WardrobeModel(run.Head.UseWardrobeID),
            _ => null,
        };
        return model ?? ClothesModel(isOther ? save.OtherBox : save.WornItems);
    }

    /// <summary>The hero's model in one of his outfits: in the first one he shows the clothes that he wears, at home as in battle.</summary>
    /// <param name="variant">Which of the outfit's bodies it is.</param>
    public string ModelIn(int fashion, int variant) => FashionModel(fashion, variant) ?? (OwnClothes is { Length: > 0 } clothes ? clothes : UsualModel);

    /// <summary>The model of the clothes that the player wears as equipment; empty when there are none.</summary>
    public string OwnClothes => ClothesModel(save.WornItems);

    /// <summary>
    /// What the path of the hero's model says about the cap that he wears; empty for his first one. Outfits come with hats of their own.
    /// </summary>
    public string CapOn(string model, bool isOther)
    {
        var isOutfit = model != UsualModel && !model.All(char.IsDigit); // clothes are named by their number alone
        var cap = LocalSave.Row((isOther ? save.OtherBox : save.WornItems).GetItem(WornPlace.Cap));
        return !isOutfit && cap is { EquiModelID: > 0 } ? $"?Hat={cap.EquiModelID}" : "";
    }

    /// <summary>The wings of a model; -1 when it has none.</summary>
    public static int WingsOf(string? model)
    {
        if (string.IsNullOrEmpty(model))
            return -1;
        return LocalModelManager.Instance.Character_Char.GetAllBeans().Find(row => row.ModelID == model)?.WingID ?? -1;
    }

    /// <summary>The model of a fashion; null when the number stands for none, and empty when it has no model for this variant.</summary>
    private static string? FashionModel(int id, int variant)
    {
        if (id < FirstFashionId || LocalModelManager.Instance.Fashion_fashion.GetBeanById(id) is not { } fashion)
            return null;
        var wearer = fashion.Wearers.ElementAtOrDefault(variant == byte.MaxValue ? 0 : variant);
        if (wearer < 1)
            return "";
        var character = LocalModelManager.Instance.Character_Char.GetBeanById(wearer);
        return character is null ? null : character.ModelID ?? "";
    }

    private static string? WardrobeModel(ushort id)
    {
        if (id == ushort.MaxValue || LocalModelManager.Instance.Wardrobe.GetBeanById(id) is not { } look)
            return null;
        return look.ModelName ?? "";
    }

    private static string ClothesModel(DItemBox worn)
    {
        var clothes = LocalSave.Row(worn.GetItem(WornPlace.Clothes));
        return clothes is { EquiModelID: > 0 } ? clothes.EquiModelID.ToString() : "";
    }
}
