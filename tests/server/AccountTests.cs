namespace Tessin.Server.Tests;

public class AccountTests : ServerTest
{
    [Fact]
    public void Signs_up()
    {
        Device.SignUp("みお");
        Device.Download();
        Device.AgreesWithServer();
        Assert.Equal(36, Device.All<UserTeamMember>().Count);
    }
}
