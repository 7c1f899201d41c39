namespace Tessin;

/// <summary>The player's account as the server named it at sign-up.</summary>
public sealed class ApiAccount
{
    public string? username;
    public string? password;
}

public sealed class ApiAccounts : FileDaoBase<ApiAccount>
{
    public const int NickNameMinLength = 2;
    public const int NickNameMaxLength = 8;

    public override string RootDirectory => "BDB";
    // Losing the account would lose the player everything: the server keeps no password.
    public override bool IgnoreCloudBackup => false;
    public override bool KeepsCopy => true;
    public override bool Crypt => true;
    public override string FileName => "Accounts.dat";
}

public sealed class ApiToken
{
    public string? refresh_token;
    public string? access_token;
}

public sealed class ApiTokens : FileDaoBase<ApiToken>
{
    public override bool Crypt => true;
    public override string FileName => "ApiTokens.dat";
}
