namespace Game.Services;

/// <summary>Which picture stands for a currency. Those that have no name here are found in their table.</summary>
internal static class CurrencySprites
{
    private const string Gold = "Currency_Gold";

    public static string NameOf(CurrencyType currency) => currency switch
    {
        CurrencyType.Gold => Gold,
        CurrencyType.Diamond => "Currency_Diamond",
        CurrencyType.Key => "Currency_Key",
        CurrencyType.Exp => "Main_Back_01_11",
        CurrencyType.ForgeKey => "MainPanel2_17",
        CurrencyType.TalentKey => "MainPanel2_09",
        CurrencyType.PetFood => "MainPanel2_33",
        CurrencyType.WoodKey => "202001",
        CurrencyType.StoneKey => "202002",
        CurrencyType.EquipJingHua => "MainPanel2_89",
        CurrencyType.QuestExp => "JingYing19",
        CurrencyType.PassportExp => "JingYing19",
        CurrencyType.SaiJiPoint => "Main_Back_01_25",
        CurrencyType.FishJiFen => "HuangJinHaiAn02",
        CurrencyType.FishGuBi => "HuangJinHaiAn05",
        CurrencyType.BabyDoul => "PetNew_ShouHun",
        CurrencyType.DiamondBoxNormal => "Currency_DiamondBoxNormal",
        CurrencyType.DiamondBoxLarge => "Currency_DiamondBoxLarge",
        CurrencyType.Equip_Random_Quality_3 => "Currency_Equip_Random_Quality_3",
        CurrencyType.Equip_Random_Quality_4 => "Currency_Equip_Random_Quality_4",
        CurrencyType.Equip_Random_Quality_5 => "Currency_Equip_Random_Quality_5",
        CurrencyType.Equip_Random_Quality_6 => "Currency_Equip_Random_Quality_6",
        CurrencyType.Equip_Random_Quality_7 => "Currency_Equip_Random_Quality_7",
        CurrencyType.EquipExp_Random => "Currency_EquipExp_Random",
        CurrencyType.Free_Ad => "Currency_AdRemove",
        _ => LocalModelManager.Instance.Currency_Info.GetBeanById((int)currency)?.Icon ?? ReportUnknown(currency),
    };

    private static string ReportUnknown(CurrencyType currency)
    {
        SdkManager.CrashReport(nameof(SpriteManager), $"GetUICommonCurrency[{currency}] is not in ConstString.PropPath");
        return Gold;
    }
}
