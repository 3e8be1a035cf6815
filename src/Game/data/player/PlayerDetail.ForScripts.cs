/*
 * Decides which parts of a PlayerDetail are sent or taken over. CreateUpdateFlag sets the flags by
 * comparing with another record, and CopyChanged adopts the flags of a source together with the
 * values they mark. Both replace the flags that were set before.
 */
namespace ClientLogic.Data;

public sealed partial class PlayerDetail
{
    /// <summary>Marks what differs from a record that was never touched.</summary>
    public void CreateUpdateFlag() => CreateUpdateFlag(PlayerDetail.Default());

    public void CreateUpdateFlag(PlayerDetail _default)
    {
        PropertyDelta.MarkChanges(UpdateBaseFlag, BaseProp, _default.BaseProp);
        PropertyDelta.MarkChanges(UpdateExtFlag, ExtProp, _default.ExtProp);
        UpdateCustomFlag[CF_CURRENCY_BOX_FLAG] = !CurrencyBox.Compare(_default.CurrencyBox);
        UpdateCustomFlag[CF_GUILD_ID] = GuildID != _default.GuildID;
    }

    /// <summary>Takes over what the source marks as changed.</summary>
    public void CopyChanged(PlayerDetail source)
    {
        // The flags come first because each later step reads this record's own flags; unmarked
        // values stay as they were.
        CopyFlags(source);
        PropertyDelta.Copy(UpdateBaseFlag, source.BaseProp, BaseProp);
        PropertyDelta.Copy(UpdateExtFlag, source.ExtProp, ExtProp);
        if (UpdateCustomFlag[CF_CURRENCY_BOX_FLAG])
            CurrencyBox.CopyFrom(source.CurrencyBox);
        if (UpdateCustomFlag[CF_GUILD_ID])
            GuildID = source.GuildID;
    }
}
