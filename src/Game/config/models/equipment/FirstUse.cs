using Game.Save;

namespace TableTool;

/// <summary>From when on a player has a use for a thing: some wait for a journey, some for a building of the village.</summary>
public static class FirstUse
{
    private const int SocketDrill = 40001, AmberGlue = 40009, SoulOfOblivion = 40005;
    private const int GemJar = 70003, BigGemJar = 70004;

    /// <summary>The journey, from 1, before which nothing takes the thing.</summary>
    /// <param name="type">1 for a currency, otherwise an item.</param>
    public static int JourneyOf(LocalModelManager tables, int type, int id)
    {
        if (type == (int)PropType.eCurrency)
            return id == Currency.PetDraws ? tables.Config_config.GetValue<int>(Tuning.BasketJourney) : 1;
        var isForSockets = id is SocketDrill or AmberGlue or GemJar or BigGemJar
            || tables.Equip_equip.GetBeanById(id)?.PropType == (int)EquipType.eGem;
        if (isForSockets)
            return tables.Config_config.GetValue<int>(Tuning.SocketJourney);
        return id == SoulOfOblivion ? tables.Config_config.GetValue<int>(Tuning.RecastJourney) : 1;
    }

    /// <summary>The building that has to stand before an item is of use; -1 for none.</summary>
    public static int BuildingOf(LocalModelManager tables, int item)
    {
        if (item == Fuel.Tinder)
            return Building.Forge;
        if (item == tables.Config_config.GetValue<int>(Tuning.RealmKey))
            return Building.Realm;
        var row = tables.Equip_equip.GetBeanById(item);
        return row?.PropType == (int)EquipType.eBaby ? Building.PetHouse : row?.WorkplaceId ?? -1;
    }
}
