using static Game.Save.LocalSave;

namespace Game.Save;

// How the hero looks: as a fashion, as something from the wardrobe, or in the worn clothes.
public sealed partial class Wardrobe
{
    private const int ShowsFashion = 0, ShowsWardrobe = 2;

    /// <summary>The model of the hero, or of the player who is looked at; empty when there is none.</summary>
    public string ModelOf(bool isOther)
    {
        var (run, choice) = isOther
            ? (save.Other.RunData, save.Other.SettingData.CustomData[PlayerSlot.Look])
            : (save.RunData, save.CustomData[PlayerSlot.Look]);
        if (run.FashionBox.UseFashionID >= 2 && choice == ShowsFashion
            && LocalModelManager.Instance.Fashion_fashion.GetBeanById((int)run.FashionBox.UseFashionID) is { } fashion)
        {
            var form = run.FashionBox.UseFasionParam is byte.MaxValue ? 0 : run.FashionBox.UseFasionParam;
            var wearer = fashion.Wearers.ElementAtOrDefault(form);
            if (wearer < 1)
                return "";
            if (LocalModelManager.Instance.Character_Char.GetBeanById(wearer) is { } character)
                return character.ModelID ?? "";
        }

        if (choice == ShowsWardrobe && run.Head.UseWardrobeID != ushort.MaxValue
            && LocalModelManager.Instance.Wardrobe.GetBeanById(run.Head.UseWardrobeID) is { } look)
            return look.ModelName ?? "";
        return Row((isOther ? save.OtherBox : save.Worn).GetItem(WornPlace.Clothes)) is { EquiModelID: > 0 and var clothes }
            ? clothes.ToString()
            : "";
    }

    /// <summary>The wings of a model; -1 when it has none.</summary>
    public static int WingsOf(string? model) => string.IsNullOrEmpty(model) ? -1
        : LocalModelManager.Instance.Character_Char.GetAllBeans().Find(row => row.ModelID == model)?.WingID ?? -1;
}
