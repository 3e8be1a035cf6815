using System.Collections;
using Com.Res;
using Game.Core;
using LuaInterfaces;

namespace Assets.Scripts.Utility;

/// <summary>Asks a public web page for date and time.</summary>
public sealed class Clock
{
    private const int ValueCount = 7;

    /// <summary>The numbers that the page gave last, in its own order; all 0 before.</summary>
    public int[] netTime { get; } = new int[ValueCount];

    /// <summary>The address of the page. It has a heading, then lines "name=value;" with the line end of Windows.</summary>
    public string timeURL { get; set; } = BaseInterface.GetGameConfig("TIME_PAGE", defaultText: "");

    [ForScripts]
    public void Get() => Man.Coroutine.StartCoroutine(GetTime());

    public IEnumerator GetTime()
    {
        Debug.Log("Start get web time");
        string? page = null;
        Loader.Instance.StartLoad(timeURL, (_, answer) => page = answer.Error.Length == 0 ? answer.Text : "");
        yield return () => page is not null;
        try
        {
            Parse(page!);
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            Debug.LogException(e);
        }
    }

    /// <summary>Takes over what a page says. A short page says nothing; one with a faulty line as much as stands before it.</summary>
    public void Parse(string page)
    {
        if (StringToolkit.SplitByLine(page) is not { Count: > ValueCount } lines)
            return;
        for (var i = 0; i < ValueCount; i++)
        {
            var line = lines[i + 1];
            if (StringToolkit.Split(line, StringToolkit.separatorDict) is not [_, var value, ..])
                throw new FormatException(line);
            netTime[i] = int.Parse(value[..^2]); // without ";" and the rest of the line end
        }

        Debug.Log("end get web time");
    }
}
