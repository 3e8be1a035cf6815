using ClientLogic.Data;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The numbers that screens keep on the server, and the player's name.</summary>
internal static class Settings
{
    private const int RenamePrice = 100;

    public static void Register(HandlerTable on)
    {
        on.Command(Ask.CMD_UPDATE_CUSTOM_DATA, r =>
        {
            var slot = r.Number(0, 0, r.Player.Settings.CustomData.GetSize() - 1);
            r.Player.Settings.CustomData[slot] = r.Number(1, int.MinValue, int.MaxValue);
            r.Player.Settings.CustomDataFlag[slot] = r.Flag(2);
        });

        on.Command(Ask.CMD_UPDATE_PLAEYR_KEY_VALUELIST_DATA, r =>
        {
            var list = r.Player.KeyValues.DataList;
            var type = r.Number(0, 0, list.GetMaxNum() - 1);
            var (key, index, value) = (r.Number(1, 0, int.MaxValue), (byte)r.Number(2, 0, 4), r.Number(3, int.MinValue, int.MaxValue));
            while (list.GetSize() <= type)
                list.Update(list.GetSize(), new DCustomDataKey());
            var entries = list[type].KeyList;
            var slot = entries.Find(new DCustomDataValue { Key = key });
            if (slot < 0 && (slot = entries.Add(new DCustomDataValue { Key = key })) < 0)
                throw new Refusal(RefusalCode.Argument, $"list {type} is full");
            entries[slot].ValueList.Set(index, value);
            r.Answer(Told.CMD_UPDATE_PLAEYR_KEY_VALUELIST_DATA, type, key, index, value, slot);
        });

        // The first name is free: a new character is called after its account.
        on.Command(Ask.CMD_RENAME, r =>
        {
            var name = Names.Check(r.Text);
            if (r.Player.Progress.Renames++ > 0)
                r.Pay(Currency.Diamonds, RenamePrice);
            if (!r.Server.Characters.Rename(r.Player, name))
                throw new Refusal(RefusalCode.NameTaken, $"another character is called {name}");
            r.Say(Told.CMD_RE_CHAR_NAME, name);
        });
    }
}
