/*
 * Holds the properties, currencies and guild id of a scene object and moves them over a
 * PacketStream as a delta. Three flag arrays steer this: one flag per base property, one per
 * player property, and two for the currency box and the guild id. GetPacketSize and Write use the
 * flags as they stand, so marking has to come first. Read fills the flags from the stream and then
 * overwrites only the marked values.
 */
namespace ClientLogic.Data;

/// <summary>
/// Properties of something in a scene. Only those whose flags are set are sent. Before the record is written, its sender marks what has
/// changed: with <see cref="CreateUpdateFlag()"/>, with <see cref="CopyChanged"/>, or by setting flags himself.
/// </summary>
[DataRecord]
public sealed partial class PlayerDetail
{
    public const int CF_CURRENCY_BOX_FLAG = 0;
    public const int CF_GUILD_ID = 1;

    /// <summary>
    /// Both end markers serve as lengths, so valid indices stop one short of them and the markers
    /// themselves have no slot.
    /// </summary>
    private const int BaseProperties = (int)PropertyType.LOGIC_OBJ_DETAIL_END;
    private const int PlayerProperties = (int)PlayerPropertyType.PLAYER_DETAIL_PROP_END;

    public readonly CustomBitArray UpdateBaseFlag = new(BaseProperties);
    public readonly int[] BaseProp = new int[BaseProperties];
    public readonly CustomBitArray UpdateExtFlag = new(PlayerProperties);
    public readonly int[] ExtProp = new int[PlayerProperties];
    public readonly CustomBitArray UpdateCustomFlag = new(2);
    public readonly DPlayerCurrencyBox CurrencyBox = new();

    /// <summary>0 until it is set or cleared.</summary>
    public ulong GuildID;

    public void CleanUp()
    {
        ClearFlags();
        BaseProp.AsSpan().Clear();
        ExtProp.AsSpan().Clear();
        CurrencyBox.CleanUp();
        // A cleared id is ulong.MaxValue, not the 0 of a new record, so comparing the two marks
        // the guild id as changed.
        GuildID = ulong.MaxValue;
    }

    public void CopyFrom(PlayerDetail source)
    {
        CopyFlags(source);
        source.BaseProp.CopyTo(BaseProp, 0);
        source.ExtProp.CopyTo(ExtProp, 0);
        CurrencyBox.CopyFrom(source.CurrencyBox);
        GuildID = source.GuildID;
    }

    /// <summary>
    /// Sums the same parts that Write sends. With only LEVEL_US and the guild id marked, the values
    /// add 2 + 8 = 10 bytes to the three flag arrays.
    /// </summary>
    public uint GetPacketSize() =>
        PropertyDelta.Size(UpdateBaseFlag, GamePropertyHelper.GetBasePropertyInfoByInt)
        + PropertyDelta.Size(UpdateExtFlag, GamePropertyHelper.GetPlayerPropertyInfoByInt)
        + UpdateCustomFlag.GetPacketSize()
        + (UpdateCustomFlag[CF_CURRENCY_BOX_FLAG] ? CurrencyBox.GetPacketSize() : 0)
        + (UpdateCustomFlag[CF_GUILD_ID] ? sizeof(ulong) : 0u);

    /// <summary>
    /// Has to follow the order of Write exactly, since each flag array must be known before it is
    /// clear which values come next.
    /// </summary>
    public void Read(PacketStream stream)
    {
        PropertyDelta.Read(stream, UpdateBaseFlag, BaseProp, GamePropertyHelper.GetBasePropertyInfoByInt);
        PropertyDelta.Read(stream, UpdateExtFlag, ExtProp, GamePropertyHelper.GetPlayerPropertyInfoByInt);
        UpdateCustomFlag.Read(stream);
        if (UpdateCustomFlag[CF_CURRENCY_BOX_FLAG])
            CurrencyBox.Read(stream);
        if (UpdateCustomFlag[CF_GUILD_ID])
            stream.Read(ref GuildID);
    }

    public void Write(PacketStream stream)
    {
        PropertyDelta.Write(stream, UpdateBaseFlag, BaseProp, GamePropertyHelper.GetBasePropertyInfoByInt);
        PropertyDelta.Write(stream, UpdateExtFlag, ExtProp, GamePropertyHelper.GetPlayerPropertyInfoByInt);
        UpdateCustomFlag.Write(stream);
        if (UpdateCustomFlag[CF_CURRENCY_BOX_FLAG])
            CurrencyBox.Write(stream);
        if (UpdateCustomFlag[CF_GUILD_ID])
            stream.Write(GuildID);
    }

    private void ClearFlags()
    {
        UpdateBaseFlag.CleanUp();
        UpdateExtFlag.CleanUp();
        UpdateCustomFlag.CleanUp();
    }

    private void CopyFlags(PlayerDetail source)
    {
        UpdateBaseFlag.CopyFrom(source.UpdateBaseFlag);
        UpdateExtFlag.CopyFrom(source.UpdateExtFlag);
        UpdateCustomFlag.CopyFrom(source.UpdateCustomFlag);
    }
}
