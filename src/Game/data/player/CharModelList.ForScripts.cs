/*
 * Fills the list from a CharInfoList and looks characters up by place, role or name.
 */
namespace ClientLogic.Data;

public sealed partial class CharModelList
{
    public bool IsEmpty() => ValidNum == 0;

    public void Init(CharInfoList source)
    {
        // Must be set before the loop, whose bound Num is derived from it and capped at 8.
        ValidNum = source.ValidNum;
        for (var i = 0; i < Num; i++)
            if (source.Chars[i] is { } info)
                Chars[i].Init(info);
    }

    /// <summary>
    /// The remainder keeps the index within 0 to 7, so 9 gives place 1.
    /// </summary>
    public CharModel GetCharByIndex(byte char_idx) => Chars[char_idx % MaxChars];

    public CharModel? GetCharByRole(byte role) => Chars.GetBuf().FirstOrDefault(character => character.IsValid() && character.Role == role);

    public bool HasName(string char_name) => Chars.GetBuf().Take(Num).Any(character => character.Name.GetString() == char_name);
}
