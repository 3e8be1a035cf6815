/*
 * Checks what passes between the game and its host, the platform around it. A recording Host takes
 * the place of IHost, the tests call SdkManager and ImeSdk, and Calls shows what came through and
 * in which order. Init has to come before commands such as Pay, while a question such as the
 * device's id is passed on without it.
 */
using Engine;
using Sdk;

namespace App.Tests;

public sealed class HostTests : AppTest
{
    private readonly Host host = new();

    private List<string> Calls => host.Calls;

    public HostTests() => Singletons.Set<IHost>(host);

    [Fact]
    public void Before_it_is_connected_only_questions_reach_the_host()
    {
        SdkManager.Instance.Pay("gem", "1", "", "", "");
        Assert.Empty(Calls);
        Assert.Equal("answer of GetDeviceUniqueID", SdkManager.Instance.GetDeviceUniqueID());
        SdkManager.Instance.Init();
        SdkManager.Instance.Pay("gem", "1", "", "", "");
        ImeSdk.Instance.ShowIme("Anna");
        // The first Pay is missing because it came before Init. The three spaces after the 1
        // belong to the three empty arguments.
        Assert.Equal(["GetDeviceUniqueID", "androidnativepopup.InitSdk", "SdkPay gem 1   ", "androidnativepopup.OnShow Anna"], Calls);
    }

    [Fact]
    public void What_the_host_cannot_do_is_a_warning_and_a_default()
    {
        // The exception of the host does not reach the caller, who gets 0 while the log gets the
        // message.
        Assert.Equal(0, SdkManager.Instance.CallIntFunc("Broken", "x"));
        Assert.Equal("Warning: The host could not do Broken: no such method", Assert.Single(Lines));
    }

    private sealed class Host : IHost
    {
        public List<string> Calls { get; } = [];

        public object? Call(string method, params object[] args)
        {
            if (method == "Broken")
                throw new MissingMethodException("no such method");
            Calls.Add(string.Join(' ', [method, .. args]));
            return "answer of " + method;
        }

        public object? CallOnNew(string className, string method, params object[] args)
        {
            Calls.Add(string.Join(' ', [$"{className.Split('.')[^1]}.{method}", .. args]));
            return null;
        }

        /// <summary>
        /// The field is added to the class name, and only the last part is recorded, so such a call
        /// appears under the name of the field.
        /// </summary>
        public object? CallOnField(string className, string field, string method, params object[] args) =>
            CallOnNew($"{className}.{field}", method, args);
    }
}
