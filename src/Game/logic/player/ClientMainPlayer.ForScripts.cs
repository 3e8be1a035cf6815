/*
 * Looks up the account's characters by place or by guid, and reads or sets the flags that the
 * scene handlers also write.
 */
using ClientLogic.Data;

namespace ClientLogic.Logic;

public sealed partial class ClientMainPlayer
{
    public CharModel? GetCharModel(byte char_idx) =>
        char_idx < characters.ValidNum && characters.Chars[char_idx].IsValid() ? characters.Chars[char_idx] : null;

    /// <summary>
    /// The guid is checked first, so the index is asked for only when the list holds it; an unknown
    /// guid gives null.
    /// </summary>
    public CharModel? GetCharModel(long gd) => characters.HasGuid(gd) ? characters.Chars[characters.GetCharIndex(gd)] : null;

    public void SetIsEnterScene(bool is_enter_scn) => isInScene = is_enter_scn;

    public bool GetIsEnterSceneComplete() => hasEnteredScene;

    public void SetIsEnterSceneComplete(bool is_complete) => hasEnteredScene = is_complete;

    public uint GetLastSceneID() => lastSceneID;

    public ushort GetMapID() => GetSceneKey().MapID;

    /// <summary>The level comes with the player's model.</summary>
    public void UpdateLevel(ushort level)
    {
    }
}
