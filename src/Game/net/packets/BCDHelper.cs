using System.Text;

namespace ClientLogic.NetPacket;

/// <summary>Packs texts of hexadecimal digits two to a byte.</summary>
[ForScripts]
public static class BCDHelper
{
    public static byte[] str2bcd(string text)
    {
        var digits = Encoding.ASCII.GetBytes(text.Length % 2 == 0 ? text : "0" + text);
        var packed = new byte[digits.Length / 2];
        for (var i = 0; i < packed.Length; i++)
            packed[i] = (byte)(16 * DigitValue(digits[2 * i]) + DigitValue(digits[2 * i + 1]));
        return packed;
    }

    /// <summary>Gives each half of a byte as a decimal number, without a 0 at the start.</summary>
    public static string bcd2Str(byte[] bytes)
    {
        var text = string.Concat(bytes.Select(b => $"{b >> 4}{b & 15}"));
        return text.StartsWith('0') ? text[1..] : text;
    }

    private static int DigitValue(byte digit) => digit switch
    {
        >= (byte)'0' and <= (byte)'9' => digit - '0',
        >= (byte)'a' and <= (byte)'z' => digit - 'a' + 10,
        _ => digit - 'A' + 10,
    };
}
