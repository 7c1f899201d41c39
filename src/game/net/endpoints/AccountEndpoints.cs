/*
 * Creates an account, edits the player's profile and looks up another player by alias. Sign-up
 * derives from GameAPIRequest, the other two from AuthorizedGameAPIRequest. Error codes sit inside
 * the request whose failures they name, and the search adds a second class with the Japanese text
 * for each code.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>
/// Not an authorized request, because the account it would be authorized with only arrives in the
/// answer.
/// </summary>
public sealed class UsersCreateAPIRequest(string nickname) : GameAPIRequest<UsersCreateAPIFormat>(POST, "/users/")
{
    public const string ErrorCodeNGWord = "ng_word_included";
    public const string ErrorCodeNicknameLengthNotAllowd = "nickname_length_not_allowed";

    /// <summary>
    /// Only the nickname is sent; the credentials come back in account and are not chosen by the
    /// caller.
    /// </summary>
    internal override FormFields Parameters => [.. base.Parameters, ("nickname", nickname)];
}

public sealed class UsersCreateAPIFormat
{
    /// <summary>The only time the password is told.</summary>
    public ApiAccount account = null!;
    public User user = null!;
}

public sealed class UserProfileAPIRequest(string nickname, string greetingMessage)
    : AuthorizedGameAPIRequest<UserProfileAPIFormat>(POST, "/users/@me/profile/edit")
{
    public const string ErrorCodeNGWord = "ng_word_included";
    public const string ErrorCodeNicknameLengthNotAllowd = "nickname_length_not_allowed";
    public const string ErrorCodeGreetingMessageLengthNotAllowd = "greeting_message_length_not_allowed";
    public const string ErrorCodeInvalidText = "invalid_text";

    internal override FormFields Parameters => [.. base.Parameters, ("nickname", nickname), ("greetingMessage", greetingMessage)];
}

public sealed class UserProfileAPIFormat
{
    public User user = null!;
}

/// <summary>The id is typed by the player, so it is kept inside its path segment.</summary>
public sealed class UserSearchAPIRequest(string userAliasId)
    : AuthorizedGameAPIRequest<UserSearchAPIFormat>(GET, $"/users/alias/{PathSegment(userAliasId)}")
{
    public static class ErrorCods
    {
        public const string UserNotFound = "user_not_found";
        public const string TutorialStarterNotFinished = "tutorial_starter_not_finished";
    }

    /// <summary>
    /// Members match ErrorCods by name, so a code added there needs its wording here under the same
    /// name.
    /// </summary>
    public static class ErrorWords
    {
        public const string UserNotFound = "ユーザーが見つかりませんでした。";
        public const string TutorialStarterNotFinished = "チュートリアルを完了していないユーザーです。";
    }
}

public sealed class UserSearchAPIFormat
{
    public OtherUser otherUser = null!;
}
